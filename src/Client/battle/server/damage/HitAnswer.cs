/*
 * Keeps one message with its position and items, so that a hit can be told without allocating them
 * again. Begin must come first, as it clears what the last hit left; Lose and Add then append
 * attribute changes in order.
 */
using PB;

namespace FleetClient;

/// <summary>The answer to a hit. Filled anew for each.</summary>
internal sealed class HitAnswer
{
    /// <summary>
    /// One for each change a hit can tell: no more than three may be added after a Begin.
    /// </summary>
    private readonly SkillHitItem[] items = [new(), new(), new()];
    private readonly XYZPos hitPos = new();

    public S2CFightHitTarget Message { get; } = new() { result = { new HitTargetResult() } };

    public HitTargetResult Result => Message.result[0];

    public void Begin(HitTargetRequest request, int targetId, CollisionType collisionType, DamageMsgType damageMsgType)
    {
        var result = Result;
        (result.atkShipId, result.targetId, result.skillId) = (request.atkShipId, targetId, request.skillId);
        (result.collisionType, result.hitPos) = (collisionType, hitPos);
        // The result has just been given this position back, since a miss puts another in its
        // place.
        hitPos.xyz.Clear();
        hitPos.xyz.AddRange(request.hitPos?.xyz ?? []);
        (result.damageMsgType, result.isDead, result.isRestrict) = (damageMsgType, false, false);
        result.hitItem.Clear();
        result.dividedDrone.Clear();
    }

    /// <summary>Tells what is left of something, of which no more can go than there was.</summary>
    /// <returns>What is left.</returns>
    public int Lose(AttributeTypeEnum type, int before, int damage)
    {
        // With 30 left and 50 damage, 0 is left and 30 is told as lost.
        var left = Math.Max(before - damage, 0);
        Add(type, left, before - left);
        return left;
    }

    public void Add(AttributeTypeEnum type, int value, int damage)
    {
        var item = items[Result.hitItem.Count];
        (item.id, item.value, item.damage) = ((int)type, value, damage);
        Result.hitItem.Add(item);
    }
}
