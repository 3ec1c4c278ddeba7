package com.trellisor.app;

import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {}
