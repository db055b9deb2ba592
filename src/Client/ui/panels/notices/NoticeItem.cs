using FleetEngine;

namespace FleetClient;

/// <summary>Title in the notice board's list. A click selects the notice.</summary>
internal sealed class NoticeItem
{
    private readonly ImageCus? checkMask;
    private readonly ButtonCus? btnTab;
    private readonly Action clicked;

    public NoticeItem(SceneObject thing, ClusterNotice notice, Action clicked)
    {
        (Thing, Notice, this.clicked) = (thing, notice, clicked);
        var widgets = thing.GetComponent<UIReference>();
        checkMask = widgets?.GetComponentByName("Checkmark") as ImageCus;
        btnTab = widgets?.GetComponentByName("btnTab") as ButtonCus;
        btnTab?.Clicked += clicked;
        foreach (var name in (string[])["txtName", "txtName1"])
        {
            (widgets?.GetComponentByName(name) as TextCus)?.text = notice.title1 ?? "";
        }
    }

    public SceneObject Thing { get; }

    public ClusterNotice Notice { get; }

    public void SetSelected(bool isSelected) => checkMask?.Owner.Active = isSelected;

    public void Destroy() => btnTab?.Clicked -= clicked;
}
