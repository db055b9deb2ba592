/*
 * Connects one button of a CmdCtrlBase menu to the action that selects its order.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Menu item for one command.</summary>
internal sealed class CommandMenuItem
{
    private readonly ButtonCus? button;
    private readonly Action onClick;
    private readonly SceneObject? selectedMark;

    public CommandMenuItem(ButtonCus? button, Action onClick)
    {
        (this.button, this.onClick) = (button, onClick);
        // The mark is a child of the button; if it is missing, SetSelected has no effect and the
        // item still works.
        selectedMark = button?.Transform.Find("Selected")?.Owner;
        button?.Clicked += onClick;
    }

    public void SetVisible(bool isShown) => button?.Owner.Active = isShown;

    public void SetSelected(bool isSelected) => selectedMark?.Active = isSelected;

    public void Destroy() => button?.Clicked -= onClick;
}
