/*
 * Maps the action types of timeline data to classes and fetches instances from the pool.
 * XPlayDirector then initializes them and wraps them in an XPlayTimePoint.
 */
namespace Orv;

/// <summary>Creates actions by type.</summary>
public static class XPlayActionFactory
{
    /// <summary>
    /// A class listed here must implement XPlayIDirectable, or the cast after the fetch throws. A
    /// type without an entry is skipped by the director.
    /// </summary>
    private static readonly Dictionary<EActionType, Type> XPlayActionTypes = new()
    {
        [EActionType.Log] = typeof(XPlayLogAction),
        [EActionType.Event] = typeof(XPlayEvent),
        [EActionType.AttackEvent] = typeof(XPlayAttackEvent),
        [EActionType.PlayAnimation] = typeof(XPlayPlayAnimation),
        [EActionType.Teleport] = typeof(XPlayTeleport),
        [EActionType.PlayEffect] = typeof(XPlayPlayEffect),
        [EActionType.Summon] = typeof(XPlaySummon),
        [EActionType.PlayAudio] = typeof(XPlayPlayAudio),
    };

    /// <summary>Creates an action. Null, with a logged error, for an unknown type.</summary>
    public static XPlayIDirectable? CreateActionType(EActionType actionType)
    {
        if (XPlayActionTypes.TryGetValue(actionType, out var type))
        {
            // A pooled instance may have been used before, so Initialize has to set its state
            // again.
            return (XPlayIDirectable)MonoPool.Instance.Fetch(type);
        }

        Log.Error($"XPlayActionFactory.CreateActionType : can not find data : actionType({(int)actionType})");
        return null;
    }
}
