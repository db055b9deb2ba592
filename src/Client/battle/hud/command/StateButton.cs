using FleetEngine;

namespace FleetClient;

/// <summary>Button with two images, for chosen and not chosen.</summary>
internal sealed class StateButton(ButtonCus? button, Action onClick)
{
    private readonly SceneObject? other = button?.Transform.Find("Background")?.Owner;
    private readonly SceneObject? chosen = button?.Transform.Find("Checkmark")?.Owner;

    public void Listen(bool isAdd)
    {
        if (isAdd)
        {
            button?.Clicked += onClick;
        }
        else
        {
            button?.Clicked -= onClick;
        }
    }

    public void Show(bool isChosen)
    {
        other?.Active = !isChosen;
        chosen?.Active = isChosen;
    }
}
