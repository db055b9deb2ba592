using System.Numerics;

namespace FleetClient;

/// <summary>Adds the damage of several hits to one damage number on the screen, as long as that number accepts more.</summary>
/// <typeparam name="T">
/// Type of the damage numbers. Must raise <see cref="HUDEvents.NumberAddsUp"/> when a number accepts no more hits.
/// </typeparam>
public sealed class MultiDMIComp<T> where T : BaseDamageMsgItem
{
    private readonly Dictionary<long, T> itemsByTarget = [];
    private readonly DamageMsgPanel damageMsgPanel;

    public MultiDMIComp(DamageMsgPanel damageMsgPanel)
    {
        this.damageMsgPanel = damageMsgPanel;
        HUDEvents.NumberAddsUp.Listen(OnMultiplierChanged);
    }

    public void AddMultiDamageMsg(
        int targetId, DamageMsgEffectEnum damageMsgEffectEnum, int damage, Vector3 hitPos, bool isRestrict)
    {
        if (itemsByTarget.TryGetValue(targetId, out var existing))
        {
            existing.ChangeDamageValue(targetId, damage);
        }
        else if (damageMsgPanel.PoolManagerGet(damageMsgEffectEnum) is T item)
        {
            item.Init(targetId, damageMsgEffectEnum, damage, hitPos, isRestrict);
            damageMsgPanel.AddBaseDamageMsgItems(item);
            itemsByTarget.Add(targetId, item);
        }
    }

    public void Clear() => itemsByTarget.Clear();

    public void Destroy()
    {
        HUDEvents.NumberAddsUp.Listen(OnMultiplierChanged, isAdd: false);
        itemsByTarget.Clear();
    }

    private void OnMultiplierChanged(bool isMulti, BaseDamageMsgItem item)
    {
        if (!isMulti)
        {
            itemsByTarget.Remove(item.OwnerEI);
        }
    }
}
