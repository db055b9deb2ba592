namespace FleetClient;

/// <summary>The shape of a shield.</summary>
public enum ShieldShapeTypeEnum { None = 0, Ellipsoid = 1, Hemisphere = 2, Sphere = 3 }
