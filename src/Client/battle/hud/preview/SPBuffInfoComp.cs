/*
 * Keeps the icons in step with the ship's buffs, one for each buff id. Refresh compares the whole
 * list with the dictionary, adds missing icons, passes on end times and destroys icons whose buff
 * is gone. New icons are clones of m_buffIconItem, which itself stays hidden.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Row of icons for the buffs of a ship in a device preview.</summary>
public sealed class SPBuffInfoComp
{
    private readonly Spaceship m_ownerSP;
    private readonly UiRect? m_rootTran;
    private readonly SceneObject? m_buffIconItem;

    /// <summary>Icons by buff id.</summary>
    private readonly Dictionary<int, SPBuffIconItem> m_buffIconDic = [];

    public SPBuffInfoComp(Spaceship ownerSP, UiRect? rootTran, SceneObject? buffIconItem)
    {
        (m_ownerSP, m_rootTran, m_buffIconItem) = (ownerSP, rootTran, buffIconItem);
        buffIconItem?.Active = false;
        Refresh();
    }

    public void Refresh()
    {
        // A missing list counts as empty, which removes all icons below. Effects without data or
        // without an icon name get no icon.
        var buffs = (m_ownerSP.GetBuffList() ?? []).Select(static effect => effect.GetBuffRData()).OfType<BuffRData>()
            .Where(static buff => buff.m_buffIconRN.Length > 0).ToList();
        m_rootTran?.Owner.Active = m_ownerSP.GetBuffList() is { Count: > 0 };
        foreach (var buff in buffs)
        {
            // Buffs with the same id share an icon, and the last one in the list sets its end
            // time.
            if (!m_buffIconDic.TryGetValue(buff.m_id, out var icon) && m_buffIconItem is not null)
            {
                m_buffIconDic[buff.m_id] = icon =
                    new SPBuffIconItem(SceneObject.Instantiate(m_buffIconItem, m_rootTran?.Transform), buff);
            }

            icon?.Refresh(buff.m_endTime);
        }

        // ToList completes the search before the loop starts to remove entries.
        foreach (var id in m_buffIconDic.Keys.Where(id => !buffs.Exists(buff => buff.m_id == id)).ToList())
        {
            m_buffIconDic.Remove(id, out var icon);
            icon!.Destroy();
        }
    }

    public void Clear()
    {
        foreach (var icon in m_buffIconDic.Values)
        {
            icon.Destroy();
        }

        // Entries left here would make the next Refresh reuse destroyed icons instead of creating
        // new ones.
        m_buffIconDic.Clear();
    }
}
