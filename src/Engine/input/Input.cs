using System.Numerics;

namespace FleetEngine;

/// <summary>Keyboard, typed text, mouse wheel and motion sensors. Values don't change during a frame.</summary>
public static class Input
{
    /// <summary>Name of the mouse wheel axis. Its value is 0.1 per notch.</summary>
    public const string WheelAxis = "Mouse ScrollWheel";

    private const float AxisPerNotch = 0.1f;

    private static readonly InputReading Reading = new();
    private static bool[] held = [];
    private static bool[] heldBefore = [];
    private static IInputSource source = new HeadlessInput();
    private static Composition composition = new();

    /// <summary>The UI's hit tests. Null until a UI exists.</summary>
    public static IUiTargets? Ui { get; set; }

    /// <summary>Mouse position in pixels from the bottom left, whether or not a button is down.</summary>
    public static Vector2 PointerPosition => Reading.Pointer;

    /// <summary>
    /// Wheel notches in this frame, for the UI. Game code should use <see cref="GetAxis"/>, which is 0 while the UI
    /// scrolls.
    /// </summary>
    public static float WheelNotches => Reading.Wheel;

    /// <summary>Text typed in this frame, without control characters such as line breaks.</summary>
    public static string TypedText { get; private set; } = "";

    /// <summary>
    /// True if the keys of this frame belong to an input method, such as Pinyin, that is composing text. They must not edit or
    /// submit text that is already finished.
    /// </summary>
    public static bool IsComposing { get; private set; }

    /// <summary>True in frames in which the player touches the screen, moves the mouse, turns the wheel or types.</summary>
    public static bool IsUsed { get; private set; }

    /// <summary>Gravity in the device's own axes. Without a sensor, the device counts as lying flat.</summary>
    public static Vector3 Acceleration => AccelerationOverride ?? Reading.Acceleration;

    /// <summary>Replaces the sensor's value, for tests. Null uses the sensor.</summary>
    public static Vector3? AccelerationOverride { get; set; }

    public static Quaternion Attitude => Reading.Attitude;

    public static bool IsHeld(Key key) => held[(int)key];

    public static bool WentDown(Key key) => held[(int)key] && !heldBefore[(int)key];

    public static bool WentUp(Key key) => !held[(int)key] && heldBefore[(int)key];

    /// <summary>True in the frame in which the key went down, and when it auto-repeats while held.</summary>
    public static bool IsStruck(Key key) => Reading.Struck.Contains(key);

    /// <summary>
    /// Returns the value of an input axis. The mouse wheel axis is 0 while the pointer is over a UI element that scrolls.
    /// </summary>
    public static float GetAxis(string name)
    {
        if (name == WheelAxis)
        {
            return WheelForGame * AxisPerNotch;
        }

        EngineLog.Warning($"Unknown input axis '{name}'.");
        return 0f;
    }

    internal static float WheelForGame { get; private set; }

    internal static void Reset(IInputSource from)
    {
        source = from;
        Ui = null;
        TypedText = "";
        WheelForGame = 0f;
        (composition, IsComposing, IsUsed) = (new Composition(), false, false);
        Reading.Clear();
        Reading.Pointer = default;
        held = new bool[Reading.Held.Length];
        heldBefore = new bool[Reading.Held.Length];
        Fingers.Reset();
    }

    /// <summary>Reads the input source. Runs first in every frame.</summary>
    internal static void Step()
    {
        var pointer = Reading.Pointer;
        Reading.Clear();
        source.Read(Reading);
        IsUsed = Reading.Touches.Count > 0 || Reading.Pointer != pointer || Reading.Wheel != 0f
            || Reading.Struck.Count > 0 || Reading.Typed.Length > 0;

        (held, heldBefore) = (heldBefore, held);
        Reading.Held.CopyTo(held, 0);
        foreach (var key in Reading.Struck)
        {
            // A key pressed and released between two frames is no longer held, but must still be reported.
            held[(int)key] = true;
        }

        TypedText = Reading.Typed.Length == 0 ? "" : Reading.Typed.ToString();
        IsComposing = composition.Step();
        WheelForGame = Reading.Wheel != 0f && Ui?.TakesWheel(Reading.Pointer) != true ? Reading.Wheel : 0f;
        Fingers.Step(Reading);
    }
}
