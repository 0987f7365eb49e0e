package com.zembrit.kits;

import android.app.Activity;
import android.content.Context;
import android.os.Bundle;

/** Where WeChat answers. It knows this activity by the two other names that the manifest gives it. */
public class WeChatEntry extends Activity {

    static void openApp(Context context) {
        context.startActivity(context.getPackageManager().getLaunchIntentForPackage(context.getPackageName()));
    }

    private boolean isOfPayment() {
        return getIntent().getComponent().getClassName().endsWith("WXPayEntryActivity");
    }

    @Override
    protected void onCreate(Bundle saved) {
        super.onCreate(saved);
        WeChatPlugin plugin = WeChatPlugin.running;
        if (plugin != null) {
            plugin.api().handleIntent(getIntent(), plugin);
        } else {
            if (isOfPayment()) WeChatPlugin.unread = getIntent();
            openApp(this);
        }
        finish();
    }
}
