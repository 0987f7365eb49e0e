package com.zembrit.phone;

import android.Manifest;
import android.content.ActivityNotFoundException;
import android.content.ContentResolver;
import android.content.ContentValues;
import android.content.Intent;
import android.net.Uri;
import android.os.Build;
import android.provider.MediaStore;
import android.provider.Settings;
import android.util.Base64;
import android.view.View;
import android.view.ViewGroup;
import com.getcapacitor.JSObject;
import com.getcapacitor.Logger;
import com.getcapacitor.PermissionState;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.annotation.Permission;
import java.io.ByteArrayOutputStream;
import java.io.File;
import java.io.FileInputStream;
import java.io.IOException;
import java.io.InputStream;
import java.io.OutputStream;
import java.net.HttpURLConnection;
import java.net.URL;
import java.util.Iterator;
import java.util.Map;
import java.util.concurrent.ConcurrentHashMap;

@CapacitorPlugin(
    name = "Phone",
    permissions = {
        @Permission(alias = "camera", strings = { Manifest.permission.CAMERA }),
        @Permission(alias = "microphone", strings = { Manifest.permission.RECORD_AUDIO }),
        @Permission(alias = "storage", strings = { Manifest.permission.WRITE_EXTERNAL_STORAGE })
    }
)
public class PhonePlugin extends Plugin {

    private final Map<String, HttpURLConnection> streams = new ConcurrentHashMap<>();
    private View launchScreen;
    private Rotation rotation;

    @Override
    public void load() {
        launchScreen = getActivity().getLayoutInflater().inflate(R.layout.launch, null);
        int all = ViewGroup.LayoutParams.MATCH_PARENT;
        getActivity().addContentView(launchScreen, new ViewGroup.LayoutParams(all, all));
        rotation = new Rotation(getActivity());
    }

    @Override
    protected void handleOnResume() {
        rotation.start();
    }

    @Override
    protected void handleOnPause() {
        rotation.disable();
    }

    @PluginMethod
    public void closeLaunchScreen(PluginCall call) {
        getActivity().runOnUiThread(() -> {
            if (launchScreen.getParent() != null) ((ViewGroup) launchScreen.getParent()).removeView(launchScreen);
            call.resolve();
        });
    }

    /** Android 10 and later take pictures into the album without a permission. */
    @Override
    public Map<String, PermissionState> getPermissionStates() {
        Map<String, PermissionState> states = super.getPermissionStates();
        if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q) states.put("storage", PermissionState.GRANTED);
        return states;
    }

    @PluginMethod
    public void openNoticeSettings(PluginCall call) {
        String name = getContext().getPackageName();
        Intent settings = new Intent("android.settings.APP_NOTIFICATION_SETTINGS");
        settings.putExtra("android.provider.extra.APP_PACKAGE", name);
        // What Android 7 and earlier read instead.
        settings.putExtra("app_package", name);
        settings.putExtra("app_uid", getContext().getApplicationInfo().uid);
        getActivity().startActivity(settings);
        call.resolve();
    }

    /** Some makers' phones lack the app's own page, or the list of apps too. */
    @PluginMethod
    public void openAppSettings(PluginCall call) {
        Intent[] pages = {
            new Intent(Settings.ACTION_APPLICATION_DETAILS_SETTINGS, Uri.parse("package:" + getContext().getPackageName())),
            new Intent(Settings.ACTION_APPLICATION_SETTINGS),
            new Intent(Settings.ACTION_SETTINGS)
        };
        for (Intent page : pages) {
            try {
                getActivity().startActivity(page);
                break;
            } catch (ActivityNotFoundException | SecurityException error) {
                Logger.info("No " + page.getAction());
            }
        }
        call.resolve();
    }

    @PluginMethod
    public void saveImage(PluginCall call) {
        File picture = fileOf(call);
        ContentValues values = new ContentValues();
        values.put(MediaStore.Images.Media.DISPLAY_NAME, picture.getName());
        values.put(MediaStore.Images.Media.MIME_TYPE, call.getString("type"));
        ContentResolver album = getContext().getContentResolver();
        try {
            Uri place = album.insert(MediaStore.Images.Media.EXTERNAL_CONTENT_URI, values);
            try (OutputStream out = album.openOutputStream(place)) {
                write(picture, out, call);
            }
            call.resolve();
        } catch (Exception error) {
            call.reject("The picture could not be saved", error);
        }
    }

    /** Has a thread of its own: all plugins share one, and an upload can take a minute. */
    @PluginMethod
    public void post(PluginCall call) {
        new Thread(() -> {
            try {
                JSObject reply = new JSObject();
                reply.put("body", send(call));
                call.resolve(reply);
            } catch (Exception error) {
                call.reject("No reply", error);
            }
        }).start();
    }

    @PluginMethod
    public void stream(PluginCall call) throws IOException {
        String id = call.getString("id");
        HttpURLConnection connection = prepare(call, call.getString("method"));
        streams.put(id, connection);
        new Thread(() -> {
            try {
                if (call.getString("path") != null) writeBody(connection, call);
                notifyListeners("stream", new JSObject().put("id", id).put("status", connection.getResponseCode()));
                InputStream reply = connection.getInputStream();
                byte[] piece = new byte[8192];
                for (int length; streams.containsKey(id) && (length = reply.read(piece)) > 0; ) {
                    String bytes = Base64.encodeToString(piece, 0, length, Base64.NO_WRAP);
                    notifyListeners("stream", new JSObject().put("id", id).put("bytes", bytes));
                }
                call.resolve();
            } catch (Exception error) {
                call.reject("The stream broke off", error);
            } finally {
                streams.remove(id);
                connection.disconnect();
            }
        }).start();
    }

    @PluginMethod
    public void abortStream(PluginCall call) {
        HttpURLConnection connection = streams.remove(call.getString("id"));
        if (connection != null) connection.disconnect();
        call.resolve();
    }

    private static HttpURLConnection prepare(PluginCall call, String method) throws IOException {
        HttpURLConnection connection = (HttpURLConnection) new URL(call.getString("url")).openConnection();
        connection.setRequestMethod(method);
        connection.setConnectTimeout(call.getInt("timeout"));
        connection.setReadTimeout(call.getInt("timeout"));
        JSObject headers = call.getObject("headers");
        for (Iterator<String> names = headers.keys(); names.hasNext(); ) {
            String name = names.next();
            connection.setRequestProperty(name, headers.getString(name));
        }
        return connection;
    }

    private void writeBody(HttpURLConnection connection, PluginCall call) throws IOException {
        File body = fileOf(call);
        connection.setDoOutput(true);
        connection.setFixedLengthStreamingMode(body.length());
        try (OutputStream out = connection.getOutputStream()) {
            write(body, out, call);
        }
    }

    private String send(PluginCall call) throws IOException {
        HttpURLConnection connection = prepare(call, "POST");
        streams.put(call.getString("path"), connection);
        try {
            writeBody(connection, call);
            boolean isRefused = connection.getResponseCode() >= 400;
            try (InputStream reply = isRefused ? connection.getErrorStream() : connection.getInputStream()) {
                return reply == null ? "" : read(reply);
            }
        } finally {
            streams.remove(call.getString("path"));
            connection.disconnect();
        }
    }

    private static File fileOf(PluginCall call) {
        return new File(Uri.parse(call.getString("path")).getPath());
    }

    private void write(File file, OutputStream out, PluginCall call) throws IOException {
        // Small, so that an upload on a slow line is seen to move.
        byte[] piece = new byte[64 * 1024];
        long written = 0;
        try (InputStream in = new FileInputStream(file)) {
            for (int length; (length = in.read(piece)) > 0; ) {
                out.write(piece, 0, length);
                written += length;
                JSObject progress = new JSObject();
                progress.put("path", call.getString("path"));
                progress.put("percent", (100 * written) / file.length());
                notifyListeners("progress", progress);
            }
        }
    }

    private static String read(InputStream in) throws IOException {
        ByteArrayOutputStream text = new ByteArrayOutputStream();
        byte[] piece = new byte[8192];
        for (int length; (length = in.read(piece)) > 0; ) text.write(piece, 0, length);
        return text.toString("UTF-8");
    }
}
