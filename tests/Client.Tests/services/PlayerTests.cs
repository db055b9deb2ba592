/*
 * Drives the Player singleton through saved preferences, config rows and simulated input. Tests
 * write JSON under one preference key or change settings, then call Init to read them back as a
 * restart would. The idle frame rate is tested with frames of one simulated second. Player
 * outlives each host, so Dispose resets the flag that a test may leave set.
 */
using Orv.Config;

namespace FleetClient.Tests.Services;

/// <summary>The player's settings: when they are saved, and the defaults for damaged ones.</summary>
public sealed class PlayerTests : System.IDisposable
{
    private readonly TestHost host = TestHost.Create();

    [Fact]
    public void NewSettingsAreSavedWithTheFirstChange()
    {
        Player.Instance.Init();

        Assert.Equal(PlayerPrefsUtil.GetBgmValue(), Player.Instance.GetSettingFloat(ESettingType.Bgm));
        Assert.False(PlayerPrefsUtil.HasKey(PPDefine.PP_SETTING_DATA));

        Player.Instance.ChangeSetting(ESettingType.Sound, "0.40");
        // Init reads back what ChangeSetting saved: a single change writes out all settings, in
        // the order of the enum.
        Player.Instance.Init();

        Assert.Equal(Enum.GetNames<ESettingType>(), Player.Instance.playerPrefJd.Select(static member => member.Key));
        Assert.Equal(0.4f, Player.Instance.GetSettingFloat(ESettingType.Sound));
    }

    [Theory]
    [InlineData("{\"Bgm\": ")]
    [InlineData("[1, 2]")]
    [InlineData("{\"Bgm\": \"1\", \"Bgm\": \"0\"}")]
    public void DamagedSettingsAreReset(string savedJson)
    {
        // The samples are cut-off JSON, an array in place of an object, and a repeated key; each
        // is logged and replaced by the defaults.
        PlayerPrefsUtil.SetString(PPDefine.PP_SETTING_DATA, savedJson);

        Player.Instance.Init();

        host.ExpectError("settings can't be read");
        Assert.Equal(1, Player.Instance.GetSettingInt(ESettingType.Opening));
    }

    [Fact]
    public void InvalidNumberInSettingsCountsAsMissing()
    {
        PlayerPrefsUtil.SetString(PPDefine.PP_SETTING_DATA, """{ "Bgm": "loud", "Sound": "7", "Action": "on" }""");
        Player.Instance.Init();
        Assert.Equal((0f, 0), (Player.Instance.GetSettingFloat(ESettingType.Bgm), Player.Instance.GetSettingInt("Action")));
        // The getters above give 0 for text that is no number, while the volumes fall back to 0.8,
        // for "loud" and also for "7", which does parse.
        Assert.Equal((0.8f, 0.8f), (PlayerPrefsUtil.GetBgmValue(), PlayerPrefsUtil.GetSoundValue()));
    }

    [Fact]
    public void MissingSettingsGetTheirDefaults()
    {
        PlayerPrefsUtil.SetString(PPDefine.PP_SETTING_DATA, """{ "Sound": "0.30", "Action": "0", "Task": null }""");
        Player.Instance.Init();
        // A saved "0" is kept, while a null and an absent key both give 1.
        int[] values = [.. new[] { ESettingType.Action, ESettingType.Task, ESettingType.Opening }
            .Select(Player.Instance.GetSettingInt)];
        Assert.Equal([0, 1, 1], values);
        Assert.Equal(0.3f, Player.Instance.GetSettingFloat(ESettingType.Sound));
    }

    /// <summary>An empty name stands for a logout.</summary>
    [Theory]
    [InlineData("admiral")]
    [InlineData("")]
    public void AccountsShareOnlyTheVolumes(string otherAccount)
    {
        Player.Instance.Init();
        Player.Instance.ChangeSetting(ESettingType.Embattle, "0");
        // The first account takes over what was set before any login.
        Player.Instance.SwitchAccount("captain");
        Assert.Equal(0, Player.Instance.GetSettingInt(ESettingType.Embattle));

        Player.Instance.SwitchAccount(otherAccount);
        Player.Instance.ChangeSetting(ESettingType.Sound, "0.40");
        Player.Instance.Init();
        Assert.Equal(1, Player.Instance.GetSettingInt(ESettingType.Embattle));

        // Account names ignore case, so "Captain" finds the settings of "captain", together with
        // the volume changed under the other account.
        Player.Instance.SwitchAccount("Captain");
        Assert.Equal(0, Player.Instance.GetSettingInt(ESettingType.Embattle));
        Assert.Equal(0.4f, Player.Instance.GetSettingFloat(ESettingType.Sound));
    }

    [Theory]
    [InlineData("[50, 70]", true, 110, 70)]
    [InlineData("many", false, 110, 85)]
    public void EffectLimitComesFromTheTableOrTheClient(string setting, bool isValid, int highLimit, int mediumLimit)
    {
        Player.Instance.Init();
        var table = new GameSettingCategory();
        table.list.Add(new GameSetting { Id = GameSettingDefine.PER_FRAME_LIMIT_COUNT_ID, settingValue = setting });
        table.EndInit();

        Player.Instance.SetSettingData();

        // TakeError runs only for the invalid row, where it must find the message.
        Assert.True(isValid || host.TakeError("is not a list of numbers"));
        Player.Instance.QualityLevel = EQualityLevel.High;
        Assert.Equal(highLimit, Player.Instance.GetPerFrameLimitCount());
        Player.Instance.QualityLevel = EQualityLevel.Middle;
        // Of the limits checked here, only this one follows the table: 70 is its second number,
        // and 85 applies when the row can't be read. The 110 above and the 60 below are the same
        // in both cases.
        Assert.Equal(mediumLimit, Player.Instance.GetPerFrameLimitCount());
        Player.Instance.SetQualityLevel(-1);
        Assert.Equal(60, Player.Instance.GetPerFrameLimitCount());
    }

    [Fact]
    public void FrameRateDropsAfterHalfAMinuteWithoutInput()
    {
        Player.Instance.Init();

        // 31 idle seconds raise the interval to 3; one second after a scroll or a touch it is back
        // at 1.
        RunSeconds(seconds: 31);
        Assert.Equal(3, FleetEngine.ScreenOptions.DrawInterval);

        host.Input.ScrollWheel(-1);
        RunSeconds(seconds: 1);
        Assert.Equal(1, FleetEngine.ScreenOptions.DrawInterval);

        RunSeconds(seconds: 31);
        host.Input.Touch(1, 5, 5);
        RunSeconds(seconds: 1);
        Assert.Equal(1, FleetEngine.ScreenOptions.DrawInterval);

        Player.Instance.SetDynamicFrameRateStatus(isDisabled: true);
        RunSeconds(seconds: 40);
        Assert.Equal(1, FleetEngine.ScreenOptions.DrawInterval);
    }

    public void Dispose()
    {
        Player.Instance.SetDynamicFrameRateStatus(isDisabled: false);
        host.Dispose();
    }

    private void RunSeconds(int seconds)
    {
        for (var i = 0; i < seconds; i++)
        {
            // A frame lasts a whole second, so 31 seconds take 31 frames and not 1860.
            host.RunFrames(1, secondsPerFrame: 1);
            Player.Instance.DynamicSetFrameRate();
        }
    }
}
