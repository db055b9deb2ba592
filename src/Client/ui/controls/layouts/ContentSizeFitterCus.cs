using FleetEngine;

namespace FleetClient;

/// <summary>Makes its object as large as its content, within the call when asked to.</summary>
[Scripted]
public class ContentSizeFitterCus : SizeFitter
{
    /// <summary>Arranges all fitters from here downwards, then this one by what came out.</summary>
    public void RebuildLayoutImmediate()
    {
        foreach (var fitter in Owner.GetComponentsInChildren<SizeFitter>())
        {
            Layout.RebuildNow(UiRect.Of(fitter));
        }

        Layout.RebuildNow(UiRect.Of(this));
    }
}
