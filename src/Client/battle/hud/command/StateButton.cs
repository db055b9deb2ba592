/*
 * Shows exactly one of two child images, the background or the checkmark, and forwards clicks to
 * the given action; the caller decides what is chosen, as a click alone changes no image.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Button with two images, for chosen and not chosen.</summary>
internal sealed class StateButton(ButtonCus? button, Action onClick)
{
    private readonly SceneObject? background = button?.Transform.Find("Background")?.Owner;
    private readonly SceneObject? checkmark = button?.Transform.Find("Checkmark")?.Owner;

    public Transform? Transform => button?.Transform;

    /// <summary>
    /// Calls must be paired, since adding twice would run the action twice per click.
    /// </summary>
    public void AddOrRemoveListeners(bool isAdd)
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

    public void SetChosen(bool isChosen)
    {
        background?.Active = !isChosen;
        checkmark?.Active = isChosen;
    }
}
