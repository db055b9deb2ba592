namespace FleetClient;

/// <summary>Keeps how long the next fade takes.</summary>
public sealed class FadeInAndOutCtrl : BaseCtrlSingleton<FadeInAndOutCtrl>
{
    private float toBlackTime;

    /// <summary>Seconds, in either direction.</summary>
    public float GetParm() => toBlackTime;

    public override void SetParm<T>(T value) => toBlackTime = value switch
    {
        float seconds => seconds,
        int seconds => seconds,
        _ => toBlackTime,
    };
}
