namespace Orv;

/// <summary>A unit's part in the search for what is near it.</summary>
public sealed class AOIEntity : Entity;
