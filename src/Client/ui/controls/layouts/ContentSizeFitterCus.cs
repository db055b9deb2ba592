using FleetEngine;

namespace FleetClient;

/// <summary>
/// Fits its object to the size of its content. Can also do this immediately instead of in the next layout pass.
/// </summary>
[Scripted]
public class ContentSizeFitterCus : SizeFitter
{
    /// <summary>Updates all size fitters below this object, then this one.</summary>
    public void RebuildLayoutImmediate()
    {
        foreach (var fitter in Owner.GetComponentsInChildren<SizeFitter>())
        {
            Layout.RebuildNow(UiRect.Of(fitter));
        }

        Layout.RebuildNow(UiRect.Of(this));
    }
}
