package com.zembrit.kits;

import android.content.Intent;
import android.net.Uri;
import android.util.Base64;
import androidx.core.content.FileProvider;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.tencent.mm.opensdk.modelbase.BaseReq;
import com.tencent.mm.opensdk.modelbase.BaseResp;
import com.tencent.mm.opensdk.modelbiz.WXLaunchMiniProgram;
import com.tencent.mm.opensdk.modelmsg.SendAuth;
import com.tencent.mm.opensdk.modelmsg.SendMessageToWX;
import com.tencent.mm.opensdk.modelmsg.WXImageObject;
import com.tencent.mm.opensdk.modelmsg.WXMediaMessage;
import com.tencent.mm.opensdk.modelmsg.WXWebpageObject;
import com.tencent.mm.opensdk.modelpay.PayReq;
import com.tencent.mm.opensdk.modelpay.PayResp;
import com.tencent.mm.opensdk.openapi.IWXAPI;
import com.tencent.mm.opensdk.openapi.IWXAPIEventHandler;
import com.tencent.mm.opensdk.openapi.WXAPIFactory;
import java.io.File;
import java.io.FileOutputStream;
import java.io.IOException;
import java.io.OutputStream;
import java.util.List;
import java.util.UUID;
import java.util.concurrent.CopyOnWriteArrayList;

@CapacitorPlugin(name = "WeChat")
public class WeChatPlugin extends Plugin implements IWXAPIEventHandler {

    static WeChatPlugin running;
    /** How a payment has ended during which the phone closed the app. */
    static Intent unread;

    private IWXAPI api;
    private PluginCall signingIn;
    private final List<PluginCall> paying = new CopyOnWriteArrayList<>();
    /** Comes back with the code, and tells that it answers this app's own question. */
    private String signInState;

    @Override
    public void load() {
        running = this;
        if (unread != null) api().handleIntent(unread, this);
        unread = null;
    }

    @Override
    protected void handleOnDestroy() {
        if (running == this) running = null;
    }

    /** Made at the first use: the kit must not run before the user's consent. */
    IWXAPI api() {
        if (api == null) {
            String appId = getConfig().getString("appId");
            api = WXAPIFactory.createWXAPI(getContext(), appId, true);
            api.registerApp(appId);
        }
        return api;
    }

    private boolean send(BaseReq request, PluginCall call) {
        boolean isSent = api().isWXAppInstalled() && api().sendReq(request);
        if (!isSent) call.reject("WeChat can't be opened");
        return isSent;
    }

    @PluginMethod
    public void isThere(PluginCall call) {
        call.resolve(new JSObject().put("isThere", api().isWXAppInstalled()));
    }

    @PluginMethod
    public void signIn(PluginCall call) {
        SendAuth.Req request = new SendAuth.Req();
        request.scope = "snsapi_userinfo";
        request.state = signInState = UUID.randomUUID().toString();
        if (send(request, call)) signingIn = call;
    }

    @PluginMethod
    public void pay(PluginCall call) {
        PayReq request = new PayReq();
        request.appId = call.getString("appid");
        request.partnerId = call.getString("partnerid");
        request.prepayId = call.getString("prepayid");
        request.packageValue = call.getString("package");
        request.nonceStr = call.getString("noncestr");
        request.timeStamp = call.getString("timestamp");
        request.sign = call.getString("sign");
        if (send(request, call)) paying.add(call);
    }

    @PluginMethod
    public void shareCard(PluginCall call) {
        WXWebpageObject page = new WXWebpageObject();
        page.webpageUrl = call.getString("href");
        WXMediaMessage message = new WXMediaMessage(page);
        message.title = call.getString("title");
        message.description = call.getString("summary");
        share(message, call);
    }

    /** The picture goes as a file: an intent carries less than a megabyte. */
    @PluginMethod
    public void sharePicture(PluginCall call) {
        File file = new File(getContext().getCacheDir(), "shared.jpg");
        try (OutputStream out = new FileOutputStream(file)) {
            out.write(Base64.decode(call.getString("picture"), Base64.DEFAULT));
        } catch (IOException error) {
            call.reject("The picture could not be written", error);
            return;
        }
        Uri address = FileProvider.getUriForFile(getContext(), getContext().getPackageName() + ".fileprovider", file);
        getContext().grantUriPermission("com.tencent.mm", address, Intent.FLAG_GRANT_READ_URI_PERMISSION);
        WXImageObject picture = new WXImageObject();
        picture.imagePath = address.toString();
        share(new WXMediaMessage(picture), call);
    }

    private void share(WXMediaMessage message, PluginCall call) {
        message.thumbData = Base64.decode(call.getString("thumbnail", ""), Base64.DEFAULT);
        SendMessageToWX.Req request = new SendMessageToWX.Req();
        request.transaction = UUID.randomUUID().toString();
        request.message = message;
        request.scene = SendMessageToWX.Req.WXSceneSession;
        if (send(request, call)) call.resolve();
    }

    @PluginMethod
    public void openMiniProgram(PluginCall call) {
        WXLaunchMiniProgram.Req request = new WXLaunchMiniProgram.Req();
        request.userName = call.getString("id");
        request.path = call.getString("path");
        if (send(request, call)) call.resolve();
    }

    @Override
    public void onResp(BaseResp answer) {
        boolean isDone = answer.errCode == BaseResp.ErrCode.ERR_OK;
        if (answer instanceof SendAuth.Resp && signingIn != null) {
            SendAuth.Resp signIn = (SendAuth.Resp) answer;
            if (isDone && signInState.equals(signIn.state)) signingIn.resolve(new JSObject().put("code", signIn.code));
            else signingIn.reject("WeChat answers " + answer.errCode);
            signingIn = null;
        } else if (answer instanceof PayResp) {
            String prepayId = ((PayResp) answer).prepayId;
            PluginCall order = takeOrder(prepayId);
            if (order == null) tellLate(prepayId, isDone);
            else if (isDone) order.resolve();
            else order.reject("WeChat answers " + answer.errCode);
        }
    }

    /** An earlier run had asked. The app may not listen yet. */
    private void tellLate(String prepayId, boolean isPaid) {
        notifyListeners("lateAnswer", new JSObject().put("prepayId", prepayId).put("isPaid", isPaid), true);
    }

    /** The order that an answer names, or the newest where it names none. */
    private PluginCall takeOrder(String prepayId) {
        boolean isNamed = prepayId != null && !prepayId.isEmpty();
        for (int place = paying.size() - 1; place >= 0; place--) {
            if (!isNamed || prepayId.equals(paying.get(place).getString("prepayid"))) return paying.remove(place);
        }
        return null;
    }

    @Override
    public void onReq(BaseReq request) {
        WeChatEntry.openApp(getContext());
    }
}
