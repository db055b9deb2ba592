namespace Orv;

/// <summary>The authored data of a bullet.</summary>
public sealed class BulletData;
