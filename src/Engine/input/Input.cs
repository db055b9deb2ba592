using System.Numerics;

namespace FleetEngine;

/// <summary>Keyboard, typed text, mouse wheel and motion sensors. Values don't change during a frame.</summary>
public static class Input
{
    /// <summary>Name of the mouse wheel axis. Its value is 0.1 per notch.</summary>
    public const string WheelAxis = "Mouse ScrollWheel";

    private const float AxisPerNotch = 0.1f;

    private static readonly InputReading currentReading = new();
    private static bool[] keysDown = [];
    private static bool[] previousKeysDown = [];
    private static IInputSource source = new HeadlessInput();
    private static CompositionDetector composition = new();

    /// <summary>The UI's hit tests. Null until a UI exists.</summary>
    public static IUiHitTester? UiHitTester { get; set; }

    /// <summary>Mouse position in pixels from the bottom left, whether or not a button is down.</summary>
    public static Vector2 PointerPosition => currentReading.Pointer;

    /// <summary>
    /// Wheel notches in this frame, for the UI. Game code should use <see cref="GetAxis"/>, which is 0 while the UI
    /// scrolls.
    /// </summary>
    public static float WheelNotches => currentReading.Wheel;

    /// <summary>Text typed in this frame, without control characters such as line breaks.</summary>
    public static string TypedText { get; private set; } = "";

    /// <summary>
    /// True if the keys of this frame belong to an input method, such as Pinyin, that is composing text. They must not edit or
    /// submit text that is already finished.
    /// </summary>
    public static bool IsComposing { get; private set; }

    /// <summary>True in frames in which the player touches the screen, moves the mouse, turns the wheel or types.</summary>
    public static bool HasActivity { get; private set; }

    /// <summary>Gravity in the device's own axes. Without a sensor, the device counts as lying flat.</summary>
    public static Vector3 Acceleration => AccelerationOverride ?? currentReading.Acceleration;

    /// <summary>Replaces the sensor's value, for tests. Null uses the sensor.</summary>
    public static Vector3? AccelerationOverride { get; set; }

    public static Quaternion Attitude => currentReading.Attitude;

    public static bool IsHeld(Key key) => keysDown[(int)key];

    public static bool WasPressed(Key key) => keysDown[(int)key] && !previousKeysDown[(int)key];

    public static bool WasReleased(Key key) => !keysDown[(int)key] && previousKeysDown[(int)key];

    /// <summary>True in the frame in which the key went down, and when it auto-repeats while held.</summary>
    public static bool IsPressedOrRepeated(Key key) => currentReading.KeyPresses.Contains(key);

    /// <summary>
    /// Returns the value of an input axis. The mouse wheel axis is 0 while the pointer is over a UI element that scrolls.
    /// </summary>
    public static float GetAxis(string name)
    {
        if (name == WheelAxis)
        {
            return GameWheelNotches * AxisPerNotch;
        }

        EngineLog.Warning($"Unknown input axis '{name}'.");
        return 0f;
    }

    internal static float GameWheelNotches { get; private set; }

    internal static void Reset(IInputSource newSource)
    {
        source = newSource;
        UiHitTester = null;
        TypedText = "";
        GameWheelNotches = 0f;
        (composition, IsComposing, HasActivity) = (new CompositionDetector(), false, false);
        currentReading.Clear();
        currentReading.Pointer = default;
        keysDown = new bool[currentReading.Held.Length];
        previousKeysDown = new bool[currentReading.Held.Length];
        Fingers.Reset();
    }

    /// <summary>Reads the input source. Runs first in every frame.</summary>
    internal static void Update()
    {
        var previousPointer = currentReading.Pointer;
        currentReading.Clear();
        source.Read(currentReading);
        HasActivity = currentReading.Touches.Count > 0 || currentReading.Pointer != previousPointer || currentReading.Wheel != 0f
            || currentReading.KeyPresses.Count > 0 || currentReading.TypedText.Length > 0;

        (keysDown, previousKeysDown) = (previousKeysDown, keysDown);
        currentReading.Held.CopyTo(keysDown, 0);
        foreach (var key in currentReading.KeyPresses)
        {
            // A key pressed and released between two frames is no longer held, but must still be reported.
            keysDown[(int)key] = true;
        }

        TypedText = currentReading.TypedText.Length == 0 ? "" : currentReading.TypedText.ToString();
        IsComposing = composition.DetectComposition();
        GameWheelNotches = currentReading.Wheel != 0f && UiHitTester?.CanScrollAt(currentReading.Pointer) != true
            ? currentReading.Wheel : 0f;
        Fingers.Update(currentReading);
    }
}
