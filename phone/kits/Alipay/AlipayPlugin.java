package com.zembrit.kits;

import com.alipay.sdk.app.PayTask;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.Map;

@CapacitorPlugin(name = "Alipay")
public class AlipayPlugin extends Plugin {

    /** Without Alipay's app the kit pays on a web page. */
    @PluginMethod
    public void isThere(PluginCall call) {
        call.resolve(new JSObject().put("isThere", true));
    }

    /** Has a thread of its own: the kit blocks until the user is done. */
    @PluginMethod
    public void pay(PluginCall call) {
        new Thread(() -> {
            try {
                Map<String, String> result = new PayTask(getActivity()).payV2(call.getString("order"), true);
                call.resolve(new JSObject().put("resultStatus", result.get("resultStatus")));
            } catch (Exception error) {
                call.reject("The payment failed", error);
            }
        }).start();
    }
}
