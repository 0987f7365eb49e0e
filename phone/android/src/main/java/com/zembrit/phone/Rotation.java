package com.zembrit.phone;

import android.app.Activity;
import android.content.pm.ActivityInfo;
import android.provider.Settings;
import android.view.OrientationEventListener;

/** Turns the app upright and to one landscape, if the user lets it. No manifest value leaves out both reverses. */
class Rotation extends OrientationEventListener {

    private final Activity activity;

    Rotation(Activity activity) {
        super(activity);
        this.activity = activity;
    }

    /** Large screens follow the system, since their upright may be a landscape. */
    void start() {
        boolean isLarge = activity.getResources().getConfiguration().smallestScreenWidthDp >= 600;
        if (isLarge) {
            disable();
            activity.setRequestedOrientation(ActivityInfo.SCREEN_ORIENTATION_UNSPECIFIED);
        } else {
            enable();
        }
    }

    @Override
    public void onOrientationChanged(int degrees) {
        if (degrees == ORIENTATION_UNKNOWN) return;
        int isFree = Settings.System.getInt(activity.getContentResolver(), Settings.System.ACCELEROMETER_ROTATION, 0);
        if (isFree == 0) return;
        if (degrees <= 30 || degrees >= 330) turn(ActivityInfo.SCREEN_ORIENTATION_PORTRAIT);
        else if (degrees >= 240 && degrees <= 300) turn(ActivityInfo.SCREEN_ORIENTATION_LANDSCAPE);
    }

    private void turn(int orientation) {
        if (activity.getRequestedOrientation() != orientation) activity.setRequestedOrientation(orientation);
    }
}
