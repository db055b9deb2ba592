using FleetEngine;

namespace FleetClient;

// The screen: its margins, how often it is drawn, and in how many pixels.
public sealed partial class Player
{
    /// <summary>Seconds without a touch after which the screen is drawn less often.</summary>
    public const float DemandRenderingTimeOut = 30f;

    private const int RestingRenderInterval = 3;

    private EFrameRate frameRate;
    private int screenLR;
    private int screenWidth;
    private int screenHeight;
    private float curDemandRenderingTime;
    private bool forbidDynamicFrameRate;

    /// <summary>Stored and put to use at once.</summary>
    public EFrameRate FrameRate
    {
        get => frameRate;
        set
        {
            frameRate = value;
            SetFrameRate((int)value);
        }
    }

    /// <summary>How far panels stay away from the left and right edge, in percent of what a notch takes. Stored.</summary>
    public int autoScreenLeftRight
    {
        get => screenLR;
        set => PlayerPrefsUtil.SetInt(PPDefine.PP_ScreenLR, screenLR = value);
    }

    public int autoScreenTopBottom { get; set; }

    public bool isNotchScreen { get; set; }

    /// <summary>Frames a second of a choice.</summary>
    public static int GetFrameRate(EFrameRate rate) => rate switch
    {
        EFrameRate.HigtRate => 60,
        EFrameRate.SuperHightRate => 90,
        _ => 30,
    };

    /// <summary>Puts a choice to use and stores it, but leaves <see cref="FrameRate"/> as it is.</summary>
    public void SetFrameRate(int rate)
    {
        App.TargetFrameRate = GetFrameRate((EFrameRate)rate);
        PlayerPrefsUtil.SetInt(PPDefine.PP_FrameRate, rate);
    }

    /// <summary>Whether the screen must always be drawn in full, as in a battle.</summary>
    public void SetDynamicFrameRateStatus(bool forbid)
    {
        forbidDynamicFrameRate = forbid;
        if (forbid)
        {
            ScreenOptions.DrawEvery = 1;
        }
    }

    /// <summary>Once a frame: draws less often when nobody has touched the screen for a while.</summary>
    public void DynamicSetFrameRate()
    {
        if (forbidDynamicFrameRate)
        {
            return;
        }

        if (Fingers.All.Count > 0)
        {
            (curDemandRenderingTime, ScreenOptions.DrawEvery) = (0f, 1);
            return;
        }

        curDemandRenderingTime += Clock.Delta;
        if (curDemandRenderingTime > DemandRenderingTimeOut)
        {
            ScreenOptions.DrawEvery = RestingRenderInterval;
        }
    }

    /// <summary>Gives the screen as many pixels as the level of quality is worth.</summary>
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

    private void ReadScreen()
    {
        (screenWidth, screenHeight) = (App.ScreenWidth, App.ScreenHeight);
        screenLR = PlayerPrefsUtil.GetInt(PPDefine.PP_ScreenLR);
        var usual = QualityLevel == EQualityLevel.High ? EFrameRate.HigtRate : EFrameRate.Normal;
        FrameRate = (EFrameRate)PlayerPrefsUtil.GetInt(PPDefine.PP_FrameRate, (int)usual);
    }
}
