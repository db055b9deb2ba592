/*
 * Tells sphere colliders from box colliders; SphereShape returns Sphere from GetShapeType.
 */
namespace FleetClient;

public enum EShapeType { Sphere = 0, Box = 1 }
