namespace FleetClient;

/// <summary>Empty class for scripts that look up this name. The conversions are in <see cref="EndianConverter"/>.</summary>
public static class BinaryUtil;
