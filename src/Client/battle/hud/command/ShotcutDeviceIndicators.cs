using FleetEngine;

namespace FleetClient;

/// <summary>Indicators for the first three tactical devices of a ship, lit while the device can be used.</summary>
internal sealed class ShotcutDeviceIndicators
{
    private const int MaxIndicators = 3;

    private readonly List<TacticalDevice> devices;
    private readonly SceneObject?[] indicators;

    public ShotcutDeviceIndicators(UIReference? uiRef, Spaceship ship)
    {
        devices = ship.GetTacticalDevicesSortByDeviceSubType() ?? [];
        indicators = [.. Enumerable.Range(1, MaxIndicators).Select(number => uiRef?.GetSceneObject($"ImgCD{number}"))];
        for (var i = 0; i < MaxIndicators; i++)
        {
            indicators[i]?.Active = false;
            SetSlotVisible(i, i < devices.Count);
        }
    }

    public void Refresh()
    {
        for (var i = 0; i < MaxIndicators && i < devices.Count; i++)
        {
            indicators[i]?.Active = devices[i].IsAvailable(isShowMsg: false);
        }
    }

    public void Hide()
    {
        for (var i = 0; i < MaxIndicators; i++)
        {
            SetSlotVisible(i, false);
        }
    }

    /// <summary>Shows or hides the slot around an indicator.</summary>
    private void SetSlotVisible(int index, bool isShown) => indicators[index]?.Transform.Parent?.Owner.Active = isShown;
}
