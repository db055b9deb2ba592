using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Anchor above a ship. Damage numbers are attached to it and move with the ship.</summary>
public sealed class HUDFollowSPComp : IPooledView
{
    private Spaceship? ownerSP;
    private Func<Vector3, Vector2>? getScreenPosition;

    public SceneObject? RootGO { get; set; }

    /// <summary>Number of attached damage numbers.</summary>
    public int FollowCount { get; private set; }

    /// <param name="ownerId">Entity id of the ship.</param>
    /// <param name="getScreenPosition">Converts a world position to a position on the HUD layer.</param>
    public void Init(int ownerId, Func<Vector3, Vector2> getScreenPosition)
    {
        this.getScreenPosition = getScreenPosition;
        ownerSP = EntityManager.Instance.Get(ownerId) as Spaceship;
        RootGO?.Active = true;
        Update();
    }

    /// <summary>Attaches a damage number. Its position becomes relative to the anchor.</summary>
    public void Add(UiRect item)
    {
        FollowCount++;
        var position = item.AnchoredPosition;
        item.Transform.SetParentAndReset(RootGO?.Transform);
        item.AnchoredPosition = position;
    }

    public void Update()
    {
        if (ownerSP is not null && RootGO is not null)
        {
            UiRect.Of(RootGO).AnchoredPosition = getScreenPosition!(ownerSP.Position);
        }
    }

    public void Release() => FollowCount--;

    /// <summary>
    /// Hides the remaining numbers, otherwise they would reappear above the next ship that uses this anchor.
    /// </summary>
    public void Reset()
    {
        for (var i = 0; i < RootGO?.Transform.ChildCount; i++)
        {
            RootGO.Transform.GetChild(i).Owner.Active = false;
        }

        (ownerSP, FollowCount) = (null, 0);
    }

    public void Destroy() => EngineObject.Destroy(RootGO);
}
