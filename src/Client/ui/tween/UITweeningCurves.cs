using FleetEngine;

namespace UITweening;

/// <summary>Default curves of a tweener.</summary>
internal static class UITweeningCurves
{
    /// <summary>Curve that is fast at both ends and slow in the middle.</summary>
    public static readonly Curve Custom = new(new CurveKey(0f, 0f, 0f, 1f), new CurveKey(1f, 1f, 1f, 0f));

    public static readonly Curve Punch = new(
        new CurveKey(0f, 0f),
        new CurveKey(0.112586f, 0.9976035f),
        new CurveKey(0.3120486f, -0.1720615f),
        new CurveKey(0.4316337f, 0.07030682f),
        new CurveKey(0.5524869f, -0.03141804f),
        new CurveKey(0.6549395f, 0.003909959f),
        new CurveKey(0.770987f, -0.009817753f),
        new CurveKey(0.8838775f, 0.001939224f),
        new CurveKey(1f, 0f));

    public static readonly Curve Shake = new(
        new CurveKey(0f, 0f), new CurveKey(0.25f, 1f), new CurveKey(0.75f, -1f), new CurveKey(1f, 0f));
}
