/*
 * Fills a row of icons from the ship's buff list whenever Refresh is called. Icons are copied from
 * the template on demand, reused by position and only hidden when there are fewer buffs, until
 * Destroy removes them.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Row of icons for all buffs and debuffs of a ship.</summary>
public sealed class BuffInfoComp
{
    private const int MaxIcons = 10;

    private readonly Spaceship ownerSP;
    private readonly UiRect? rootTran;
    private readonly SceneObject? template;
    private readonly List<BuffIconItem> icons = [];

    /// <param name="rootTran">Parent of the icons.</param>
    /// <param name="rootTranDebuff">Second row of the UI template, which is hidden.</param>
    /// <param name="buffIconItem">Template that is copied for each icon.</param>
    public BuffInfoComp(Spaceship ownerSP, UiRect? rootTran, UiRect? rootTranDebuff, SceneObject? buffIconItem)
    {
        (this.ownerSP, this.rootTran, template) = (ownerSP, rootTran, buffIconItem);
        template?.Active = false;
        rootTranDebuff?.Owner.Active = false;
        Refresh();
    }

    public void Refresh()
    {
        var effects = ownerSP.GetBuffList();
        rootTran?.Owner.Active = effects is { Count: > 0 };
        var shownCount = 0;
        // Looks at the first ten effects at most. One without buff data takes no slot, so the
        // shown icons have no gaps.
        for (var i = 0; i < Math.Min(effects?.Count ?? 0, MaxIcons); i++)
        {
            if (effects![i].GetBuffRData() is { } buff && GetIcon(shownCount) is { } icon)
            {
                icon.Refresh(buff.m_time, buff.m_endTime, buff.m_buffIconRN);
                shownCount++;
            }
        }

        // After a drop from five buffs to three, icons 3 and 4 are hidden, which also stops their
        // timers.
        for (var i = shownCount; i < icons.Count; i++)
        {
            icons[i].ShowOrHide(false);
        }
    }

    public void Destroy()
    {
        icons.ForEach(static icon => icon.Destroy());
        icons.Clear();
    }

    private BuffIconItem? GetIcon(int index)
    {
        // The index never exceeds icons.Count, as Refresh advances it only after getting an icon,
        // so adding one is enough. Without a template the result is null.
        if (index == icons.Count && template is not null)
        {
            icons.Add(new BuffIconItem(SceneObject.Instantiate(template, rootTran?.Transform)));
        }

        return icons.ElementAtOrDefault(index);
    }
}
