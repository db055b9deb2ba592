namespace Orv;

/// <summary>Effects and sounds of a unit in a replay. Behaves like <see cref="EffectComponent"/>.</summary>
public sealed class ReplayEffectComponent : EffectComponent;

public sealed class ReplayEffectUpdateSystem : UpdateSystem<ReplayEffectComponent>
{
    protected override void Update(ReplayEffectComponent self) => self.Update();
}

public sealed class ReplayEffectDestroySystem : DestroySystem<ReplayEffectComponent>
{
    protected override void Destroy(ReplayEffectComponent self) => self.Destroy();
}
