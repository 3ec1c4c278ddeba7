package com.trellisor.app;

import android.os.Build;
import android.os.Bundle;
import android.view.WindowManager.LayoutParams;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    /** Keeps customers' data out of the phone's list of open apps. */
    @Override
    protected void onCreate(Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.TIRAMISU) {
            setRecentsScreenshotEnabled(false);
        } else {
            // All there was before. It keeps users from taking pictures of the screen, too.
            getWindow().addFlags(LayoutParams.FLAG_SECURE);
        }
    }
}
