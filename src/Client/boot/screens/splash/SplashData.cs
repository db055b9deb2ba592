using FleetEngine;

namespace FleetClient;

/// <summary>One picture of the splash: comes, stays and goes. Times are scaled seconds.</summary>
public sealed class SplashData(Image img, float fadeInTime, float fadeOutTime, float showTime)
{
    public Image img { get; } = img;

    /// <summary>Since the present state began.</summary>
    public float runningTime { get; private set; }

    public ESplashStatus splashStatus { get; private set; }

    public bool isOver { get; private set; }

    /// <summary>One frame; true when the picture has gone.</summary>
    public bool Step(float seconds)
    {
        runningTime += seconds;
        switch (splashStatus)
        {
            case ESplashStatus.None:
                img.Color = Color.White with { A = 0f };
                img.Owner.Active = true;
                Enter(ESplashStatus.FadeIn);
                break;
            case ESplashStatus.FadeIn:
                Fade(runningTime / fadeInTime);
                if (runningTime > fadeInTime)
                {
                    Enter(ESplashStatus.OnShow);
                }

                break;
            case ESplashStatus.OnShow when runningTime > showTime:
                Enter(ESplashStatus.FadeOut);
                break;
            case ESplashStatus.FadeOut:
                Fade(1f - runningTime / fadeOutTime);
                isOver = runningTime > fadeOutTime;
                break;
        }

        return isOver;
    }

    private void Enter(ESplashStatus status) => (splashStatus, runningTime) = (status, 0f);

    private void Fade(float alpha) => img.Color = img.Color with { A = Maths.Clamp01(alpha) };
}
