using FleetEngine;

namespace FleetClient;

// Screen margins, frame rate and resolution.
public sealed partial class Player
{
    /// <summary>Seconds without input before the screen is drawn less often.</summary>
    public const float DemandRenderingTimeOut = 30f;

    private const int IdleRenderInterval = 3;

    private EFrameRate frameRate;
    private int horizontalMargin;
    private int screenWidth;
    private int screenHeight;
    private float idleSeconds;
    private bool isDynamicRateDisabled;

    /// <summary>Frame rate chosen by the player. Saved and applied immediately.</summary>
    public EFrameRate FrameRate
    {
        get => frameRate;
        set
        {
            frameRate = value;
            SetFrameRate((int)value);
        }
    }

    /// <summary>Margin between panels and the left and right screen edges, in percent of the notch width. Saved.</summary>
    public int autoScreenLeftRight
    {
        get => horizontalMargin;
        set => PlayerPrefsUtil.SetInt(PPDefine.PP_ScreenLR, horizontalMargin = value);
    }

    public int autoScreenTopBottom { get; set; }

    public bool isNotchScreen { get; set; }

    /// <summary>Returns the frames per second that a frame rate setting stands for.</summary>
    public int GetFrameRate(EFrameRate rate) => rate switch
    {
        EFrameRate.HigtRate => 60,
        EFrameRate.SuperHightRate => 90,
        _ => 30,
    };

    /// <summary>Applies and saves a frame rate without changing <see cref="FrameRate"/>.</summary>
    public void SetFrameRate(int rate)
    {
        App.TargetFrameRate = GetFrameRate((EFrameRate)rate);
        PlayerPrefsUtil.SetInt(PPDefine.PP_FrameRate, rate);
    }

    /// <summary>True to draw every frame, as in battles. False allows fewer frames while the player is idle.</summary>
    public void SetDynamicFrameRateStatus(bool isDisabled)
    {
        isDynamicRateDisabled = isDisabled;
        if (isDisabled)
        {
            ScreenOptions.DrawInterval = 1;
        }
    }

    /// <summary>Call every frame: reduces the drawing rate when there was no input for a while.</summary>
    public void DynamicSetFrameRate()
    {
        if (isDynamicRateDisabled)
        {
            return;
        }

        if (Fingers.All.Count > 0 || Input.HasActivity)
        {
            (idleSeconds, ScreenOptions.DrawInterval) = (0f, 1);
            return;
        }

        idleSeconds += Clock.Delta;
        if (idleSeconds > DemandRenderingTimeOut)
        {
            ScreenOptions.DrawInterval = IdleRenderInterval;
        }
    }

    /// <summary>Sets the screen resolution that suits the quality level.</summary>
    public void DynamicResolution()
    {
        var scale = QualityLevel switch
        {
            EQualityLevel.Low => 0.6f,
            EQualityLevel.Middle => 0.8f,
            _ => 1f,
        };
        ScreenOptions.SetResolution((int)(screenWidth * scale), (int)(screenHeight * scale));
    }

    private void LoadScreenSettings()
    {
        (screenWidth, screenHeight) = (App.ScreenWidth, App.ScreenHeight);
        horizontalMargin = PlayerPrefsUtil.GetInt(PPDefine.PP_ScreenLR);
        var defaultRate = QualityLevel == EQualityLevel.High ? EFrameRate.HigtRate : EFrameRate.Normal;
        FrameRate = (EFrameRate)PlayerPrefsUtil.GetInt(PPDefine.PP_FrameRate, (int)defaultRate);
    }
}
