using System.Numerics;

namespace FleetEngine;

/// <summary>
/// The fingers on the screen. The pressed mouse is finger 0; while <see cref="MirrorKey"/> is held, a finger 1 mirrors
/// it about the middle of the screen, for pinching and twisting.
/// </summary>
public static class Fingers
{
    public const Key MirrorKey = Key.LeftControl;

    private static readonly List<Finger> Listed = [];
    private static readonly List<Finger> Known = [];
    private static readonly List<Finger> TapsNow = [];
    private static readonly List<SceneObject> FoundHits = [];
    private static WheelPinch wheelPinch = new();

    /// <summary>Told of every finger that goes down, those over the UI included, before the UI hears of it.</summary>
    public static event Action<Finger>? WentDown;

    /// <summary>Told of a finger that was lifted soon and nearly unmoved.</summary>
    public static event Action<Finger>? Tapped;

    /// <summary>Told of every search for the UI under a point, with what was found.</summary>
    public static event Action<IReadOnlyList<SceneObject>>? UiSearched;

    /// <summary>All fingers by index, those over the UI and those lifted in this frame included.</summary>
    public static IReadOnlyList<Finger> All => Listed;

    /// <summary>The longest time of a tap, and between the taps of a double tap, in real seconds.</summary>
    public static float TapSeconds { get; set; } = 0.25f;

    /// <summary>How far a tapping finger may stray, in pixels.</summary>
    public static float TapDistance { get; set; } = 15f;

    /// <summary>
    /// The pixels by which a notch of the mouse wheel spreads two made-up fingers at the pointer; 0, the default, makes
    /// none. They are listed like others but raise no events.
    /// </summary>
    public static float PinchPerNotch { get; set; }

    /// <summary>
    /// The UI objects now under a screen point, topmost first. The list is the same for all searches and holds until
    /// the next one.
    /// </summary>
    public static IReadOnlyList<SceneObject> HitsAt(Vector2 position)
    {
        FoundHits.Clear();
        Input.Ui?.Collect(position, FoundHits);
        Callbacks.Raise(UiSearched, FoundHits);
        return FoundHits;
    }

    internal static bool IsUiAt(Vector2 position) => HitsAt(position).Count > 0;

    internal static void Reset()
    {
        (WentDown, Tapped, UiSearched) = (null, null, null);
        (TapSeconds, TapDistance, PinchPerNotch) = (0.25f, 15f, 0f);
        Listed.Clear();
        Known.Clear();
        wheelPinch = new WheelPinch();
    }

    internal static void Step(InputReading reading)
    {
        var touches = reading.Touches;
        if (touches is [(0, var mouse)] && Input.IsHeld(MirrorKey))
        {
            reading.Touch(1, new Vector2(App.ScreenWidth, App.ScreenHeight) - mouse);
        }

        Listed.RemoveAll(static finger => !finger.IsDown || finger.IsMadeUp);
        TapsNow.Clear();
        var now = Clock.UnscaledNow;
        foreach (var finger in Listed)
        {
            if (!reading.IsTouched(finger.Index) && finger.End(now))
            {
                TapsNow.Add(finger);
            }
        }

        foreach (var (index, position) in touches)
        {
            var finger = Record(index);
            if (Listed.Contains(finger))
            {
                finger.Move(position, now);
            }
            else
            {
                finger.Begin(position, now);
                Listed.Add(finger);
            }
        }

        Listed.Sort(static (a, b) => a.Index.CompareTo(b.Index));
        wheelPinch.Step(Listed, reading.Pointer, Input.WheelForGame * PinchPerNotch);
        Tell();
    }

    private static void Tell()
    {
        for (var i = 0; i < Listed.Count; i++)
        {
            if (Listed[i].WentDown)
            {
                Callbacks.Raise(WentDown, Listed[i]);
            }
        }

        foreach (var finger in TapsNow)
        {
            Callbacks.Raise(Tapped, finger);
        }
    }

    private static Finger Record(int index)
    {
        while (Known.Count <= index)
        {
            Known.Add(new Finger(Known.Count));
        }

        return Known[index];
    }
}
