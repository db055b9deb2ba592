using System.Numerics;

namespace FleetEngine;

/// <summary>Keys, typed text, the mouse wheel and the tilt of the device, the same throughout a frame.</summary>
public static class Input
{
    /// <summary>The axis of the mouse wheel, about 0.1 a notch.</summary>
    public const string WheelAxis = "Mouse ScrollWheel";

    private const float AxisPerNotch = 0.1f;

    private static readonly InputReading Reading = new();
    private static bool[] held = [];
    private static bool[] heldBefore = [];
    private static IInputSource source = new HeadlessInput();

    /// <summary>The UI, once there is one.</summary>
    public static IUiTargets? Ui { get; set; }

    /// <summary>Where the mouse is, pressed or not, in pixels from the bottom left.</summary>
    public static Vector2 PointerPosition => Reading.Pointer;

    /// <summary>Notches in this frame, for the UI; what is left for others is in the axis.</summary>
    public static float WheelNotches => Reading.Wheel;

    /// <summary>What the keyboard wrote in this frame, line breaks and other control characters left out.</summary>
    public static string TypedText { get; private set; } = "";

    /// <summary>The pull of gravity in the device's own axes; a device without the sensor lies flat.</summary>
    public static Vector3 Acceleration => AccelerationOverride ?? Reading.Acceleration;

    /// <summary>Takes the sensor's place, for trying out what it moves.</summary>
    public static Vector3? AccelerationOverride { get; set; }

    public static Quaternion Attitude => Reading.Attitude;

    public static bool IsHeld(Key key) => held[(int)key];

    public static bool WentDown(Key key) => held[(int)key] && !heldBefore[(int)key];

    public static bool WentUp(Key key) => !held[(int)key] && heldBefore[(int)key];

    /// <summary>True when the key went down or repeats while it is held, as for moving a text cursor.</summary>
    public static bool IsStruck(Key key) => Reading.Struck.Contains(key);

    /// <summary>
    /// Reads an axis by name. The wheel is at rest for the game while it turns over a part of the UI that scrolls.
    /// </summary>
    public static float GetAxis(string name)
    {
        if (name == WheelAxis)
        {
            return WheelForGame * AxisPerNotch;
        }

        EngineLog.Warning($"There is no input axis '{name}'.");
        return 0f;
    }

    internal static float WheelForGame { get; private set; }

    internal static void Reset(IInputSource from)
    {
        source = from;
        Ui = null;
        TypedText = "";
        WheelForGame = 0f;
        Reading.Clear();
        held = new bool[Reading.Held.Length];
        heldBefore = new bool[Reading.Held.Length];
        Fingers.Reset();
    }

    /// <summary>The first step of a frame.</summary>
    internal static void Step()
    {
        Reading.Clear();
        source.Read(Reading);

        (held, heldBefore) = (heldBefore, held);
        Reading.Held.CopyTo(held, 0);
        foreach (var key in Reading.Struck)
        {
            // Keeps a key that went down and up between two frames.
            held[(int)key] = true;
        }

        TypedText = Reading.Typed.Length == 0 ? "" : Reading.Typed.ToString();
        WheelForGame = Reading.Wheel != 0f && Ui?.TakesWheel(Reading.Pointer) != true ? Reading.Wheel : 0f;
        Fingers.Step(Reading);
    }
}
