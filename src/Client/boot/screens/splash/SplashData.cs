using FleetEngine;

namespace FleetClient;

/// <summary>Splash image that fades in, stays and fades out. Times are in scaled seconds.</summary>
public sealed class SplashData(Image img, float fadeInTime, float fadeOutTime, float showTime)
{
    public Image img { get; } = img;

    /// <summary>Seconds since the current state began.</summary>
    public float runningTime { get; private set; }

    public ESplashStatus splashStatus { get; private set; }

    public bool isOver { get; private set; }

    /// <summary>Advances the animation by one frame. Returns true when the image has faded out.</summary>
    public bool Update(float deltaSeconds)
    {
        runningTime += deltaSeconds;
        switch (splashStatus)
        {
            case ESplashStatus.None:
                img.Color = Color.White with { A = 0f };
                img.Owner.Active = true;
                Enter(ESplashStatus.FadeIn);
                break;
            case ESplashStatus.FadeIn:
                SetAlpha(runningTime / fadeInTime);
                if (runningTime > fadeInTime)
                {
                    Enter(ESplashStatus.OnShow);
                }

                break;
            case ESplashStatus.OnShow when runningTime > showTime:
                Enter(ESplashStatus.FadeOut);
                break;
            case ESplashStatus.FadeOut:
                SetAlpha(1f - runningTime / fadeOutTime);
                isOver = runningTime > fadeOutTime;
                break;
        }

        return isOver;
    }

    private void Enter(ESplashStatus status) => (splashStatus, runningTime) = (status, 0f);

    private void SetAlpha(float alpha) => img.Color = img.Color with { A = Maths.Clamp01(alpha) };
}
