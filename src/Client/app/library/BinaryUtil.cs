namespace FleetClient;

/// <summary>Empty; kept as part of the script API. The conversions are in <see cref="EndianConverter"/>.</summary>
public static class BinaryUtil;
