package kx.mobile;

import com.getcapacitor.JSObject;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.plugin.CapacitorHttp;
import com.getcapacitor.plugin.util.CapacitorHttpUrlConnection;
import com.getcapacitor.plugin.util.HttpRequestHandler;
import java.io.IOException;
import java.io.OutputStream;
import java.net.HttpRetryException;
import java.net.HttpURLConnection;
import java.net.URL;
import java.nio.charset.StandardCharsets;
import org.json.JSONException;

/**
 * Takes the place of Capacitor's own. When a connection breaks before the reply, Android sends a body that it has at
 * hand again by itself, and a payment is made twice. One that was streamed it can't.
 */
@CapacitorPlugin(name = "CapacitorHttp")
public class SendingOnce extends CapacitorHttp {

    @Override
    @PluginMethod
    public void request(PluginCall call) {
        if (call.getString("data") == null) super.request(call);
        else new Thread(() -> send(call)).start();
    }

    private static void send(PluginCall call) {
        try {
            call.resolve(exchange(call));
        } catch (HttpRetryException refusal) {
            // How some systems report a 401 to a streamed body.
            JSObject empty = new JSObject();
            call.resolve(new JSObject().put("status", refusal.responseCode()).put("headers", empty).put("data", ""));
        } catch (Throwable failure) {
            // Also a lack of memory, which would otherwise end the app.
            call.reject(failure.toString());
        }
    }

    private static JSObject exchange(PluginCall call) throws IOException, JSONException {
        CapacitorHttpUrlConnection connection = new HttpRequestHandler.HttpURLConnectionBuilder()
            .setUrl(new URL(call.getString("url")))
            .setMethod(call.getString("method"))
            .setHeaders(call.getObject("headers"))
            .setConnectTimeout(call.getInt("connectTimeout"))
            .setReadTimeout(call.getInt("readTimeout"))
            .setDisableRedirects(call.getBoolean("disableRedirects"))
            .openConnection()
            .build();
        byte[] body = call.getString("data").getBytes(StandardCharsets.UTF_8);
        HttpURLConnection request = connection.getHttpConnection();
        request.setDoOutput(true);
        request.setFixedLengthStreamingMode(body.length);
        try (OutputStream stream = request.getOutputStream()) {
            stream.write(body);
        }
        return HttpRequestHandler.buildResponse(connection);
    }
}
