using System.Numerics;

namespace FleetEngine;

/// <summary>
/// One touch on the screen, in pixels from the bottom left. The instance stays valid after release, and is reused by the
/// next touch with the same index.
/// </summary>
public sealed class Finger
{
    private double downTime;
    private double lastTime;
    private Vector2 lastInputPosition;
    private double upTime = double.NegativeInfinity;
    private double uiTapTime = double.NegativeInfinity;
    private bool hasMovedTooFar;

    internal Finger(int index, bool isSimulated = false) => (Index, IsSimulated) = (index, isSimulated);

    /// <summary>Number of the touch. 0 for the mouse and the first touch.</summary>
    public int Index { get; }

    /// <summary>
    /// True for the simulated fingers of <see cref="WheelPinch"/> and <see cref="Fingers.MirrorKey"/>. They don't touch the UI
    /// and raise no events.
    /// </summary>
    public bool IsSimulated { get; private set; }

    /// <summary>
    /// Current position. Setting it also changes where the next frame's <see cref="Delta"/> is measured from.
    /// </summary>
    public Vector2 Position { get; set; }

    /// <summary>Position in the previous frame.</summary>
    public Vector2 LastPosition { get; private set; }

    /// <summary>Movement since the previous frame.</summary>
    public Vector2 Delta => Position - LastPosition;

    public Vector2 StartPosition { get; private set; }

    public FingerPhase Phase { get; private set; }

    public bool HasJustBegun => Phase == FingerPhase.Began;

    public bool IsDown => Phase != FingerPhase.Ended;

    /// <summary>
    /// Number of consecutive quick taps including this one: 2 for a double tap. 0 if the touch isn't a tap.
    /// </summary>
    public int TapCount { get; private set; }

    /// <summary>Also true for the second tap of a double tap if the first one has closed the UI there.</summary>
    public bool StartedOverUi { get; private set; }

    public bool IsOverUi { get; private set; }

    /// <summary>UI objects under the finger, topmost first; see <see cref="Fingers.GetUiHits"/>.</summary>
    public IReadOnlyList<SceneObject> Hits => Fingers.GetUiHits(Position);

    /// <summary>UI objects that are now under the position where the touch started, topmost first.</summary>
    public IReadOnlyList<SceneObject> StartHits => Fingers.GetUiHits(StartPosition);

    internal void Begin(Vector2 position, double now, bool isSimulated)
    {
        IsSimulated = isSimulated;
        var isNear = Vector2.Distance(position, StartPosition) <= Fingers.TapDistance;
        TapCount = isNear && now - upTime <= Fingers.TapSeconds ? TapCount : 0;
        (Position, LastPosition, StartPosition, lastInputPosition) = (position, position, position, position);
        (Phase, downTime, lastTime, hasMovedTooFar) = (FingerPhase.Began, now, now, false);
        IsOverUi = Fingers.IsUiAt(position);
        StartedOverUi = IsOverUi || isNear && Fingers.IsSecondClick(uiTapTime);
    }

    internal void Move(Vector2 position, double now)
    {
        lastTime = now;
        LastPosition = Position;
        Position = lastInputPosition = position;
        Phase = LastPosition == Position ? FingerPhase.Stationary : FingerPhase.Moved;
        hasMovedTooFar |= Vector2.Distance(position, StartPosition) > Fingers.TapDistance;
        IsOverUi = Fingers.IsUiAt(position);
    }

    /// <summary>
    /// Ends the touch at the last position that was read from the input source, even if <see cref="Position"/> was set
    /// since. Uses the time of that reading, because the exact time of release is unknown.
    /// </summary>
    /// <returns>True if the touch was a tap.</returns>
    internal bool End(double now)
    {
        LastPosition = Position;
        Position = lastInputPosition;
        Phase = FingerPhase.Ended;
        upTime = now;
        var isTap = !hasMovedTooFar && lastTime - downTime <= Fingers.MaxTapSeconds;
        TapCount = isTap ? TapCount + 1 : 0;
        uiTapTime = isTap && IsOverUi ? now : uiTapTime;
        return isTap;
    }

    /// <summary>Sets the position and movement of a simulated finger.</summary>
    internal void SetSimulatedState(Vector2 from, Vector2 to, FingerPhase phase, bool isOverUi)
    {
        (LastPosition, Position, StartPosition, Phase) = (from, to, from, phase);
        StartedOverUi = IsOverUi = isOverUi;
    }
}
