namespace Orv;

/// <summary>What a shot is and does.</summary>
public sealed class BulletComponent : Entity, IAwake, IFixedUpdate, IDestroy;
