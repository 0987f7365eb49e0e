package com.zembrit.phone;

import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

/**
 * The place of the push vendor's SDK, which a builder with an account adds here. It calls
 * `notifyListeners` with "received" or "tapped" and `title`, `content`, `payload`, and keeps a tap
 * (`retainUntilConsumed`) that started the app.
 */
@CapacitorPlugin(name = "Push")
public class PushPlugin extends Plugin {

    /** Resolves with `clientId`. */
    @PluginMethod
    public void getClientId(PluginCall call) {
        call.unavailable("This build has no push SDK");
    }
}
