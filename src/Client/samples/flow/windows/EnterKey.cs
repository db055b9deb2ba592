using FleetEngine;

namespace Orv;

/// <summary>Clicks the button on the same object when Enter is pressed outside of an input field.</summary>
public sealed class EnterKey : Component, IFrameUpdate
{
    public void FrameUpdate()
    {
        if (Input.WasPressed(Key.Enter) && !InputField.IsAnyEditing)
        {
            Owner.GetComponent<Button>()?.Click();
        }
    }
}
