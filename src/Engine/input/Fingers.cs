using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Touches on the screen. The mouse with its button down is finger 0. While <see cref="MirrorKey"/> is held, finger 1
/// mirrors it about the centre of the screen, to simulate pinch and twist gestures.
/// </summary>
public static class Fingers
{
    public const Key MirrorKey = Key.LeftControl;

    /// <summary>
    /// Seconds after a click on the UI in which another touch at the same place counts as the second click of a double click.
    /// Whatever the first click has uncovered or brought there ignores it.
    /// </summary>
    private const double RepeatSeconds = 0.4;

    /// <summary>Maximum duration of a tap, in unscaled seconds. Slow clicks count as well.</summary>
    internal const double MaxTapSeconds = 0.6;

    private static readonly List<Finger> activeFingers = [];
    private static readonly List<Finger> fingersByIndex = [];
    private static readonly List<Finger> currentTaps = [];
    private static readonly List<SceneObject> hitBuffer = [];
    private static WheelPinch wheelPinch = new();

    /// <summary>Raised when a touch begins, also over the UI, and before the UI handles it.</summary>
    public static event Action<Finger>? TouchBegan;

    /// <summary>Raised after a tap: a short touch that hardly moved.</summary>
    public static event Action<Finger>? Tapped;

    /// <summary>Raised after every UI hit test, with the objects found.</summary>
    public static event Action<IReadOnlyList<SceneObject>>? UiHitTested;

    /// <summary>All touches, sorted by index. Includes touches over the UI and those released in this frame.</summary>
    public static IReadOnlyList<Finger> All => activeFingers;

    /// <summary>Maximum pause between the taps of a double tap, in unscaled seconds.</summary>
    public static float TapSeconds { get; set; } = 0.25f;

    /// <summary>Maximum movement of a tap, in pixels.</summary>
    public static float TapDistance { get; set; } = 15f;

    /// <summary>
    /// Pixels by which one notch of the mouse wheel spreads two simulated fingers at the pointer, so that the wheel works
    /// as a pinch gesture. 0 (default) turns this off. The simulated fingers are listed in <see cref="All"/> but raise no
    /// events.
    /// </summary>
    public static float PinchPerNotch { get; set; }

    /// <summary>
    /// Returns the UI objects under a screen position, topmost first. The list is reused by the next call.
    /// </summary>
    public static IReadOnlyList<SceneObject> GetUiHits(Vector2 position)
    {
        hitBuffer.Clear();
        Input.UiHitTester?.CollectHits(position, hitBuffer);
        Callbacks.Raise(UiHitTested, hitBuffer);
        return hitBuffer;
    }

    /// <summary>
    /// True if a touch that begins in this frame counts as the second click of a double click. It may have begun at any time
    /// since the last frame, and the player hasn't seen yet what the first click changed in a long frame.
    /// </summary>
    internal static bool IsSecondClick(double lastClickTime) =>
        Clock.UnscaledNow - Clock.UnscaledDelta - lastClickTime <= RepeatSeconds;

    internal static bool IsUiAt(Vector2 position) => GetUiHits(position).Count > 0;

    internal static void Reset()
    {
        (TouchBegan, Tapped, UiHitTested) = (null, null, null);
        (TapSeconds, TapDistance, PinchPerNotch) = (0.25f, 15f, 0f);
        activeFingers.Clear();
        fingersByIndex.Clear();
        wheelPinch = new WheelPinch();
    }

    internal static void Update(InputReading reading)
    {
        var touches = reading.Touches;
        var isMirrored = touches is [(0, _)] && Input.IsHeld(MirrorKey);
        if (isMirrored)
        {
            reading.AddTouch(1, new Vector2(App.ScreenWidth, App.ScreenHeight) - touches[0].Position);
        }

        activeFingers.RemoveAll(static finger => !finger.IsDown || !fingersByIndex.Contains(finger));
        currentTaps.Clear();
        var now = Clock.UnscaledNow;
        foreach (var finger in activeFingers)
        {
            if (!reading.HasTouch(finger.Index) && finger.End(now) && !finger.IsSimulated)
            {
                currentTaps.Add(finger);
            }
        }

        foreach (var (index, position) in touches)
        {
            var finger = GetOrCreateFinger(index);
            if (activeFingers.Contains(finger))
            {
                finger.Move(position, now);
            }
            else
            {
                finger.Begin(position, now, isSimulated: isMirrored && index == 1);
                activeFingers.Add(finger);
            }
        }

        activeFingers.Sort(static (a, b) => a.Index.CompareTo(b.Index));
        wheelPinch.UpdateFingers(activeFingers, reading.Pointer, Input.GameWheelNotches * PinchPerNotch);
        RaiseEvents();
    }

    private static void RaiseEvents()
    {
        for (var i = 0; i < activeFingers.Count; i++)
        {
            if (activeFingers[i].HasJustBegun && !activeFingers[i].IsSimulated)
            {
                Callbacks.Raise(TouchBegan, activeFingers[i]);
            }
        }

        foreach (var finger in currentTaps)
        {
            Callbacks.Raise(Tapped, finger);
        }
    }

    private static Finger GetOrCreateFinger(int index)
    {
        while (fingersByIndex.Count <= index)
        {
            fingersByIndex.Add(new Finger(fingersByIndex.Count));
        }

        return fingersByIndex[index];
    }
}
