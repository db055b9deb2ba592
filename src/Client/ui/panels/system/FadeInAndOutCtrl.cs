namespace FleetClient;

/// <summary>Stores the duration of the next screen fade.</summary>
public sealed class FadeInAndOutCtrl : BaseCtrlSingleton<FadeInAndOutCtrl>
{
    private float fadeSeconds;

    /// <summary>Returns the duration of the fade in seconds, for both directions.</summary>
    public float GetParm() => fadeSeconds;

    public override void SetParm<T>(T value) => fadeSeconds = value switch
    {
        float seconds => seconds,
        int seconds => seconds,
        _ => fadeSeconds,
    };
}
