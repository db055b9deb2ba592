/*
 * Fills a list entry's widgets with a notice's title and passes clicks on its tab button to the
 * callback given by the owner. The scene object belongs to the owner, which reuses it for other
 * notices.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Title in the notice board's list. A click selects the notice.</summary>
internal sealed class NoticeItem
{
    private readonly ImageCus? checkMask;
    private readonly ButtonCus? btnTab;
    private readonly Action onClicked;

    public NoticeItem(SceneObject sceneObject, ClusterNotice notice, Action onClicked)
    {
        (SceneObject, Notice, this.onClicked) = (sceneObject, notice, onClicked);
        var widgets = sceneObject.GetComponent<UIReference>();
        checkMask = widgets?.GetComponentByName("Checkmark") as ImageCus;
        btnTab = widgets?.GetComponentByName("btnTab") as ButtonCus;
        btnTab?.Clicked += onClicked;
        foreach (var name in (string[])["txtName", "txtName1"])
        {
            (widgets?.GetComponentByName(name) as TextCus)?.text = notice.title1 ?? "";
        }
    }

    public SceneObject SceneObject { get; }

    public ClusterNotice Notice { get; }

    public void SetSelected(bool isSelected) => checkMask?.Owner.Active = isSelected;

    /// <summary>
    /// Has to run before the scene object is reused, or a click would still call this entry's
    /// callback too.
    /// </summary>
    public void Destroy() => btnTab?.Clicked -= onClicked;
}
