namespace FleetClient;

// Settings with several toggles, of which one is selected.
public sealed partial class SettingPanel
{
    /// <summary>Adds an on/off setting with two toggles, whose names end in 1 and 0.</summary>
    private void AddPair(string name, bool isOn, Action<bool> chosen)
    {
        ToggleCus?[] toggles = [Find<ToggleCus>(name + "0"), Find<ToggleCus>(name + "1")];
        Show(toggles, isOn ? 1 : 0);
        OnSwitchedOn(toggles[0], () => chosen(false));
        OnSwitchedOn(toggles[1], () => chosen(true));
    }

    private void AddFrameRates()
    {
        var toggles = FindChoices("tglFps");
        Show(toggles, (int)Settings.FrameRate);
        OnSwitchedOn(toggles[0], static () => Settings.FrameRate = EFrameRate.Normal);
        OnSwitchedOn(toggles[1], () =>
        {
            if (Settings.DeviceQualityLevel == EQualityLevel.Low)
            {
                Refuse(toggles, (int)Settings.FrameRate, "当前设备暂时无法开启60帧");
            }
            else
            {
                Settings.FrameRate = EFrameRate.HigtRate;
            }
        });
        OnSwitchedOn(toggles[2], () => Refuse(toggles, (int)Settings.FrameRate,
            Settings.DeviceQualityLevel < EQualityLevel.High ? "当前设备暂时无法开启90帧" : "敬请期待，当前暂未开放90帧"));
    }

    private void AddQualities()
    {
        var toggles = FindChoices("tglVisual");
        Show(toggles, (int)Settings.QualityLevel);
        OnSwitchedOn(toggles[0], static () => Settings.SetQualityLevel((int)EQualityLevel.Low));
        OnSwitchedOn(toggles[1], static () => Settings.SetQualityLevel((int)EQualityLevel.Middle));
        OnSwitchedOn(toggles[2], () =>
        {
            if (Settings.DeviceQualityLevel == EQualityLevel.Low)
            {
                Refuse(toggles, (int)Settings.QualityLevel, "该设备暂不支持开启高画质");
            }
            else
            {
                Settings.SetQualityLevel((int)EQualityLevel.High);
            }
        });
    }

    private ToggleCus?[] FindChoices(string name) =>
        [Find<ToggleCus>(name + "0"), Find<ToggleCus>(name + "1"), Find<ToggleCus>(name + "2")];

    /// <summary>Rejects a choice: selects the saved one again and shows the reason.</summary>
    private static void Refuse(ToggleCus?[] toggles, int stored, string reason)
    {
        Show(toggles, stored);
        Ports.Panels.ShowToast(reason);
    }

    private static void Show(ToggleCus?[] toggles, int chosen)
    {
        for (var i = 0; i < toggles.Length; i++)
        {
            toggles[i]?.InitSet(i == chosen);
            toggles[i]?.ViewState(i == chosen);
        }
    }
}
