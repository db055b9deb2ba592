namespace Orv;

/// <summary>What is seen and heard of a unit of a recorded battle. It shows the same as in the battle itself.</summary>
public sealed class ReplayEffectComponent : EffectComponent;

public sealed class ReplayEffectUpdateSystem : UpdateSystem<ReplayEffectComponent>
{
    protected override void Update(ReplayEffectComponent self) => self.Update();
}

public sealed class ReplayEffectDestroySystem : DestroySystem<ReplayEffectComponent>
{
    protected override void Destroy(ReplayEffectComponent self) => self.Destroy();
}
