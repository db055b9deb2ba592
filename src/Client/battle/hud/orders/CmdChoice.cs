/*
 * Ties a button to an action until Destroy is called; without a button, every call does nothing.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Menu item for one command.</summary>
internal sealed class CmdChoice
{
    private readonly ButtonCus? button;
    private readonly Action onClick;
    private readonly SceneObject? selectedMark;

    public CmdChoice(ButtonCus? button, Action onClick)
    {
        (this.button, this.onClick) = (button, onClick);
        selectedMark = button?.Transform.Find("Selected")?.Owner;
        button?.Clicked += onClick;
    }

    public void Show(bool isShown) => button?.Owner.Active = isShown;

    public void Mark(bool isSelected) => selectedMark?.Active = isSelected;

    /// <summary>
    /// Removal needs the delegate that was added, which is why onClick is kept in a field.
    /// </summary>
    public void Destroy() => button?.Clicked -= onClick;
}
