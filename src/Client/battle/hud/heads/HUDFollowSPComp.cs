using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>An anchor over a ship that carries the ship's damage numbers.</summary>
public sealed class HUDFollowSPComp : IPooledView
{
    private Spaceship? ownerSP;
    private Func<Vector3, Vector2>? placeOf;

    public SceneObject? RootGO { get; set; }

    /// <summary>How many numbers it carries.</summary>
    public int FollowCount { get; private set; }

    /// <param name="ownerEI">The ship.</param>
    /// <param name="placeOf">Where a point of the field lies on the layer.</param>
    public void Init(int ownerEI, Func<Vector3, Vector2> placeOf)
    {
        this.placeOf = placeOf;
        ownerSP = EntityManager.Instance.Get(ownerEI) as Spaceship;
        RootGO?.Active = true;
        Update();
    }

    /// <summary>Takes a number over, which stays as far from the anchor as it was from where it came from.</summary>
    public void Add(UiRect item)
    {
        FollowCount++;
        var place = item.AnchoredPosition;
        item.Transform.SetParentAndReset(RootGO?.Transform);
        item.AnchoredPosition = place;
    }

    public void Update()
    {
        if (ownerSP is not null && RootGO is not null)
        {
            UiRect.Of(RootGO).AnchoredPosition = placeOf!(ownerSP.Position);
        }
    }

    public void Release() => FollowCount--;

    /// <summary>Numbers that are left end unseen: with another ship they would show again.</summary>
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
