using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>An anchor over a ship that carries the ship's damage numbers.</summary>
public sealed class HUDFollowSPComp : IPooledView
{
    private const float Height = 100f;

    private Spaceship? ownerSP;

    public SceneObject? RootGO { get; set; }

    /// <summary>How many numbers it carries.</summary>
    public int FollowCount { get; private set; }

    public void Init(int ownerEI)
    {
        ownerSP = EntityManager.Instance.Get(ownerEI) as Spaceship;
        RootGO?.Name = $"{ownerEI}";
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
            var point = BattleMathf.WorldToScreenPoint(ownerSP.Position);
            UiRect.Of(RootGO).AnchoredPosition = new Vector2(point.X, point.Y + Height);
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
