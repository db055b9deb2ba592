namespace FleetClient;

/// <summary>A name that scripts may look up; the conversions live in <see cref="EndianConverter"/>.</summary>
public static class BinaryUtil;
