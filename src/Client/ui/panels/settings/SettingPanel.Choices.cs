/*
 * Builds rows of toggles in which a toggle's index is the value it stands for: 0 or 1 for on/off
 * settings, the number of the enum value for frame rate and quality. Each Add method finds its
 * toggles by a name prefix plus that index, selects the stored value, then connects handlers that
 * store a new choice. A choice that can't be offered isn't stored; RejectChoice moves the
 * selection back to the stored value.
 */
namespace FleetClient;

// Settings with several toggles, of which one is selected.
public sealed partial class SettingPanel
{
    /// <summary>Adds an on/off setting with two toggles, whose names end in 1 and 0.</summary>
    private void AddOnOffSetting(string name, bool isOn, Action<bool> onChanged)
    {
        ToggleCus?[] toggles = [Find<ToggleCus>(name + "0"), Find<ToggleCus>(name + "1")];
        Show(toggles, isOn ? 1 : 0);
        OnSwitchedOn(toggles[0], () => onChanged(false));
        OnSwitchedOn(toggles[1], () => onChanged(true));
    }

    private void AddFrameRates()
    {
        var toggles = FindToggles("tglFps");
        // The cast turns the enum's number into a toggle index, so a new or renumbered EFrameRate
        // value needs a toggle with the same suffix.
        Show(toggles, (int)Settings.FrameRate);
        OnSwitchedOn(toggles[0], static () => Settings.FrameRate = EFrameRate.Normal);
        OnSwitchedOn(toggles[1], () =>
        {
            if (Settings.DeviceQualityLevel == EQualityLevel.Low)
            {
                RejectChoice(toggles, (int)Settings.FrameRate, "当前设备暂时无法开启60帧");
            }
            else
            {
                Settings.FrameRate = EFrameRate.HigtRate;
            }
        });
        // Stores nothing: 90 FPS is refused on every device, and only the reason differs,
        // depending on whether the device level is below High.
        OnSwitchedOn(toggles[2], () => RejectChoice(toggles, (int)Settings.FrameRate,
            Settings.DeviceQualityLevel < EQualityLevel.High ? "当前设备暂时无法开启90帧" : "敬请期待，当前暂未开放90帧"));
    }

    private void AddQualities()
    {
        var toggles = FindToggles("tglVisual");
        Show(toggles, (int)Settings.QualityLevel);
        OnSwitchedOn(toggles[0], static () => Settings.SetQualityLevel((int)EQualityLevel.Low));
        OnSwitchedOn(toggles[1], static () => Settings.SetQualityLevel((int)EQualityLevel.Middle));
        OnSwitchedOn(toggles[2], () =>
        {
            if (Settings.DeviceQualityLevel == EQualityLevel.Low)
            {
                RejectChoice(toggles, (int)Settings.QualityLevel, "该设备暂不支持开启高画质");
            }
            else
            {
                Settings.SetQualityLevel((int)EQualityLevel.High);
            }
        });
    }

    private ToggleCus?[] FindToggles(string name) =>
        [Find<ToggleCus>(name + "0"), Find<ToggleCus>(name + "1"), Find<ToggleCus>(name + "2")];

    /// <summary>Rejects a choice: selects the saved one again and shows the reason.</summary>
    private static void RejectChoice(ToggleCus?[] toggles, int savedIndex, string reason)
    {
        Show(toggles, savedIndex);
        Ports.Panels.ShowToast(reason);
    }

    /// <summary>
    /// A missing toggle is skipped, and an index outside the array leaves all toggles deselected.
    /// </summary>
    private static void Show(ToggleCus?[] toggles, int selectedIndex)
    {
        for (var i = 0; i < toggles.Length; i++)
        {
            toggles[i]?.InitSet(i == selectedIndex);
            toggles[i]?.ViewState(i == selectedIndex);
        }
    }
}
