/*
 * Holds a single battle flag that is set through BattleManagerComponentSystem and falls back to
 * false when the component is destroyed.
 */
namespace Orv;

/// <summary>Stores whether the fight has started.</summary>
public sealed class BattleManagerComponent : Entity, IAwake, IDestroy
{
    public bool IsInBattle { get; set; }
}

public sealed class BattleManagerComponentDestroySystem : DestroySystem<BattleManagerComponent>
{
    protected override void Destroy(BattleManagerComponent self) => self.IsInBattle = false;
}
