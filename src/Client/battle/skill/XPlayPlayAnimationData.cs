namespace Orv;

/// <summary>The authored data of one animation in a skill's timeline.</summary>
public sealed class XPlayPlayAnimationData;
