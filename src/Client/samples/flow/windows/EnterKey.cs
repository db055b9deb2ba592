using FleetEngine;

namespace Orv;

/// <summary>Presses the button beside it when somebody strikes Enter and isn't writing.</summary>
public sealed class EnterKey : Component, IFrameUpdate
{
    public void FrameUpdate()
    {
        if (Input.WentDown(Key.Enter) && !InputField.IsAnyEditing)
        {
            Owner.GetComponent<Button>()?.Click();
        }
    }
}
