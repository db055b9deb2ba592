using FleetEngine;

namespace FleetClient;

/// <summary>Indicators for the first three tactical devices of a ship, lit while the device can be used.</summary>
internal sealed class ShotcutDevices
{
    private const int most = 3;

    private readonly List<TacticalDevice> devices;
    private readonly SceneObject?[] marks;

    public ShotcutDevices(UIReference? uiRef, Spaceship ship)
    {
        devices = ship.GetTacticalDevicesSortByDeviceSubType() ?? [];
        marks = [.. Enumerable.Range(1, most).Select(number => uiRef?.GetSceneObject($"ImgCD{number}"))];
        for (var i = 0; i < most; i++)
        {
            marks[i]?.Active = false;
            SetSlot(i, i < devices.Count);
        }
    }

    public void Refresh()
    {
        for (var i = 0; i < most && i < devices.Count; i++)
        {
            marks[i]?.Active = devices[i].IsAvailable(isShowMsg: false);
        }
    }

    public void Hide()
    {
        for (var i = 0; i < most; i++)
        {
            SetSlot(i, false);
        }
    }

    /// <summary>Shows or hides the slot around an indicator.</summary>
    private void SetSlot(int index, bool isShown) => marks[index]?.Transform.Parent?.Owner.Active = isShown;
}
