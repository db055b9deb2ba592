namespace Orv;

/// <summary>A place that bullets leave an emitter from.</summary>
public sealed class EmitterMouthComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public int SkillIndex { get; set; }
}
