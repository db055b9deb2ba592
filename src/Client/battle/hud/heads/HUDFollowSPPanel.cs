/*
 * Keeps one anchor per ship in a dictionary while damage numbers hang on it, taking anchors from a
 * pool and giving them back. DamageNumberAttached fetches or creates the ship's anchor and adds
 * the number to it; DamageNumberReleased takes one off and removes the anchor once its count is
 * down to zero. A ship that ceases to exist loses its anchor at once. The owner has to call
 * Update, which is passed on to the anchors, and Destroy, which ends the subscriptions.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Creates an anchor for each ship that has damage numbers, and releases it with the last number.</summary>
public sealed class HUDFollowSPPanel
{
    private readonly Dictionary<int, HUDFollowSPComp> anchorsByShip = [];
    /// <summary>
    /// Null if the template wasn't found. Then no listener is added, so the handlers that use pool!
    /// never run.
    /// </summary>
    private readonly HUDFollowSPPool? pool;
    private readonly Func<Vector3, Vector2> getScreenPosition;

    /// <param name="rootTran">HUD layer that contains the anchors.</param>
    /// <param name="placeOf">Converts a world position to a position on that layer.</param>
    public HUDFollowSPPanel(Transform? rootTran, Func<Vector3, Vector2> placeOf)
    {
        this.getScreenPosition = placeOf;
        if (rootTran?.Find("FollowSPItem")?.Owner is { } template)
        {
            pool = new HUDFollowSPPool(template);
            AddOrRemoveListeners(isAdd: true);
        }
        else
        {
            Logger.LogErrorUnlimited($"\"{rootTran?.Name}\" has no \"FollowSPItem\".");
        }
    }

    public void Update()
    {
        foreach (var anchor in anchorsByShip.Values)
        {
            anchor.Update();
        }
    }

    public void Destroy()
    {
        if (pool is not null)
        {
            AddOrRemoveListeners(isAdd: false);
            // ToList copies the keys first, because Remove changes the dictionary during the loop.
            anchorsByShip.Keys.ToList().ForEach(Remove);
            pool.Destroy();
        }
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.DamageNumberAttached.Listen(OnSetFollowSP, isAdd);
        BattleEvents.DamageNumberReleased.Listen(OnRelease, isAdd);
        BattleEvents.ShipStateChanged.Listen(OnSPChangeState, isAdd);
    }

    private void OnSetFollowSP(int ownerId, UiRect itemRoot, Vector3 hitRelativePos)
    {
        if (!anchorsByShip.TryGetValue(ownerId, out var anchor))
        {
            anchorsByShip[ownerId] = anchor = pool!.Get();
            // Binds the pooled anchor to this ship, so it has to run before the first number is
            // added.
            anchor.Init(ownerId, getScreenPosition);
        }

        anchor.Add(itemRoot);
    }

    private void OnRelease(int ownerId)
    {
        if (anchorsByShip.TryGetValue(ownerId, out var anchor))
        {
            anchor.Release();
            if (anchor.FollowCount <= 0)
            {
                Remove(ownerId);
            }
        }
    }

    /// <summary>Removes the anchor of a destroyed ship together with its numbers.</summary>
    private void OnSPChangeState(int ownerId)
    {
        if (anchorsByShip.ContainsKey(ownerId) && EntityManager.Instance.Get(ownerId) is Spaceship ship && !ship.IsExist())
        {
            Remove(ownerId);
        }
    }

    private void Remove(int ownerId)
    {
        if (anchorsByShip.Remove(ownerId, out var anchor))
        {
            pool!.Release(anchor);
            anchor.Reset();
        }
    }
}
