namespace Orv;

/// <summary>Fires what one attack of a skill consists of.</summary>
public sealed class EmitterComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    public int SkillIndex { get; set; }
}
