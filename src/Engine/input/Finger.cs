using System.Numerics;

namespace FleetEngine;

/// <summary>
/// One touch of the screen, in pixels from the bottom left. A place in the list of fingers keeps its record, so code
/// may hold on to one after the release; the next touch with the same index uses it again.
/// </summary>
public sealed class Finger
{
    private double downTime;
    private double seenTime;
    private Vector2 seenPosition;
    private double upTime = double.NegativeInfinity;
    private bool hasStrayed;

    internal Finger(int index, bool isMadeUp = false) => (Index, IsMadeUp) = (index, isMadeUp);

    /// <summary>0 for the mouse and the first finger on the screen.</summary>
    public int Index { get; }

    /// <summary>True for the fingers that stand for a turn of the mouse wheel; they touch no UI.</summary>
    public bool IsMadeUp { get; }

    /// <summary>
    /// Where the finger is. A written position counts as where the finger was, so the next frame's movement begins
    /// there.
    /// </summary>
    public Vector2 Position { get; set; }

    /// <summary>The position in the frame before.</summary>
    public Vector2 LastPosition { get; private set; }

    /// <summary>The movement in this frame.</summary>
    public Vector2 Delta => Position - LastPosition;

    public Vector2 StartPosition { get; private set; }

    public FingerPhase Phase { get; private set; }

    public bool WentDown => Phase == FingerPhase.Began;

    public bool IsDown => Phase != FingerPhase.Ended;

    /// <summary>
    /// Taps that followed each other at once, this one included: 2 for a double tap. 0 for a touch that is none.
    /// </summary>
    public int TapCount { get; private set; }

    public bool StartedOverUi { get; private set; }

    public bool IsOverUi { get; private set; }

    /// <summary>The UI objects now under the finger, topmost first; see <see cref="Fingers.HitsAt"/>.</summary>
    public IReadOnlyList<SceneObject> Hits => Fingers.HitsAt(Position);

    /// <summary>The UI objects now under the place where the finger went down.</summary>
    public IReadOnlyList<SceneObject> StartHits => Fingers.HitsAt(StartPosition);

    internal void Begin(Vector2 at, double now)
    {
        var follows = now - upTime <= Fingers.TapSeconds && Vector2.Distance(at, StartPosition) <= Fingers.TapDistance;
        TapCount = follows ? TapCount : 0;
        (Position, LastPosition, StartPosition, seenPosition) = (at, at, at, at);
        (Phase, downTime, seenTime, hasStrayed) = (FingerPhase.Began, now, now, false);
        IsOverUi = StartedOverUi = Fingers.IsUiAt(at);
    }

    internal void Move(Vector2 to, double now)
    {
        seenTime = now;
        LastPosition = Position;
        Position = seenPosition = to;
        Phase = LastPosition == Position ? FingerPhase.Still : FingerPhase.Moved;
        hasStrayed |= Vector2.Distance(to, StartPosition) > Fingers.TapDistance;
        IsOverUi = Fingers.IsUiAt(to);
    }

    /// <summary>
    /// Lifts the finger where it was last seen, whatever has been written since. When exactly it left since then nobody
    /// knows.
    /// </summary>
    /// <returns>True when the touch was a tap.</returns>
    internal bool End(double now)
    {
        LastPosition = Position;
        Position = seenPosition;
        Phase = FingerPhase.Ended;
        upTime = now;
        var isTap = !hasStrayed && seenTime - downTime <= Fingers.TapSeconds;
        TapCount = isTap ? TapCount + 1 : 0;
        return isTap;
    }

    /// <summary>Places a made-up finger with the movement it stands for.</summary>
    internal void Place(Vector2 from, Vector2 to, FingerPhase phase, bool overUi)
    {
        (LastPosition, Position, StartPosition, Phase) = (from, to, from, phase);
        StartedOverUi = IsOverUi = overUi;
    }
}
