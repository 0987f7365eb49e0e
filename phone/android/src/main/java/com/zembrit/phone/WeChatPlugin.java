package com.zembrit.phone;

import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

/** The place of WeChat's SDK, which a builder with an app id adds here. */
@CapacitorPlugin(name = "WeChat")
public class WeChatPlugin extends Plugin {

    /** Resolves with the account's user info, its `openId` and `unionId` among it. */
    @PluginMethod
    public void signIn(PluginCall call) {
        call.unavailable("This build has no WeChat SDK");
    }

    /** Sends the web-page card `href`, `title`, `summary`, `image`, `mediaUrl` to a chat. */
    @PluginMethod
    public void share(PluginCall call) {
        call.unavailable("This build has no WeChat SDK");
    }
}
