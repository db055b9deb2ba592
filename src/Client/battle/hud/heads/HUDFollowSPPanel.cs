using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Creates an anchor for each ship that has damage numbers, and releases it with the last number.</summary>
public sealed class HUDFollowSPPanel
{
    private readonly Dictionary<int, HUDFollowSPComp> items = [];
    private readonly HUDFollowSPPool? pool;
    private readonly Func<Vector3, Vector2> placeOf;

    /// <param name="rootTran">HUD layer that contains the anchors.</param>
    /// <param name="placeOf">Converts a world position to a position on that layer.</param>
    public HUDFollowSPPanel(Transform? rootTran, Func<Vector3, Vector2> placeOf)
    {
        this.placeOf = placeOf;
        if (rootTran?.Find("FollowSPItem")?.Owner is { } template)
        {
            pool = new HUDFollowSPPool(template);
            Listen(isAdd: true);
        }
        else
        {
            Logger.LogErrorUnlimited($"\"{rootTran?.Name}\" has no \"FollowSPItem\".");
        }
    }

    public void Update()
    {
        foreach (var item in items.Values)
        {
            item.Update();
        }
    }

    public void Destroy()
    {
        if (pool is not null)
        {
            Listen(isAdd: false);
            items.Keys.ToList().ForEach(Remove);
            pool.Destroy();
        }
    }

    private void Listen(bool isAdd)
    {
        BattleEvents.NumberFollows.Listen(OnSetFollowSP, isAdd);
        BattleEvents.NumberLeaves.Listen(OnRelease, isAdd);
        BattleEvents.ShipStateChanged.Listen(OnSPChangeState, isAdd);
    }

    private void OnSetFollowSP(int ownerEI, UiRect itemRoot, Vector3 hitRelativePos)
    {
        if (!items.TryGetValue(ownerEI, out var anchor))
        {
            items[ownerEI] = anchor = pool!.Get();
            anchor.Init(ownerEI, placeOf);
        }

        anchor.Add(itemRoot);
    }

    private void OnRelease(int ownerEI)
    {
        if (items.TryGetValue(ownerEI, out var anchor))
        {
            anchor.Release();
            if (anchor.FollowCount <= 0)
            {
                Remove(ownerEI);
            }
        }
    }

    /// <summary>Removes the anchor of a destroyed ship together with its numbers.</summary>
    private void OnSPChangeState(int ownerEI)
    {
        if (items.ContainsKey(ownerEI) && EntityManager.Instance.Get(ownerEI) is Spaceship ship && !ship.IsExist())
        {
            Remove(ownerEI);
        }
    }

    private void Remove(int ownerEI)
    {
        if (items.Remove(ownerEI, out var anchor))
        {
            pool!.Release(anchor);
            anchor.Reset();
        }
    }
}
