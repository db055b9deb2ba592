namespace Orv;

/// <summary>Lets a unit use skills.</summary>
public sealed class SkillComponent : Entity, IAwake, IFixedUpdate, IDestroy;
