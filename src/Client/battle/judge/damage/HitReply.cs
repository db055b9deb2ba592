/*
 * Holds a reply message whose single result and loss items are reused from hit to hit. InitResult
 * must come first, as it overwrites the last hit's fields and clears its lists; AddLoss and Add
 * then fill the items in order.
 */
using PB;

namespace FleetClient;

/// <summary>Reusable reply to a hit.</summary>
internal sealed class HitReply
{
    /// <summary>
    /// A hit on a ship part uses all three: armour, structure and hull.
    /// </summary>
    private readonly SkillHitItem[] hitItems = [new(), new(), new()];

    public HitReply() => Message.result.Add(Result);

    public S2CFightHitTarget Message { get; } = new();

    public HitTargetResult Result { get; } = new();

    /// <summary>Hit points that the target has lost.</summary>
    public ReadOnlySpan<SkillHitItem> Losses => hitItems.AsSpan(0, Result.hitItem.Count);

    public void InitResult(HitTargetRequest request, int targetId, CollisionType collisionType, DamageMsgType damageMsgType)
    {
        var result = Result;
        (result.atkShipId, result.targetId, result.skillId) = (request.atkShipId, targetId, request.skillId);
        (result.collisionType, result.hitPos) = (collisionType, request.hitPos);
        (result.damageMsgType, result.isDead, result.isRestrict) = (damageMsgType, false, false);
        result.hitItem.Clear();
        result.dividedDrone.Clear();
    }

    /// <summary>Adds a loss of hit points, limited to the amount left.</summary>
    /// <returns>Remaining hit points.</returns>
    public int AddLoss(AttributeTypeEnum type, int previousHp, int damage)
    {
        // With 30 points left and 50 damage, this stores 0 and a loss of 30.
        var remainingHp = Math.Max(previousHp - damage, 0);
        Add(type, remainingHp, previousHp - remainingHp);
        return remainingHp;
    }

    public void Add(AttributeTypeEnum type, int value, int damage)
    {
        // The count is the index of the next free item, so a fourth loss would throw.
        var item = hitItems[Result.hitItem.Count];
        (item.id, item.value, item.damage) = ((int)type, value, damage);
        Result.hitItem.Add(item);
    }
}
