namespace Orv;

/// <summary>Tells a player of the sample game which unit is theirs.</summary>
public sealed class M2C_CreateMyUnit;
