using FleetEngine;

namespace FleetClient;

/// <summary>What the states of the battle's camera share.</summary>
/// <param name="Root">Shakes, and the camera with it.</param>
/// <param name="Camera">What the states move.</param>
/// <param name="Shake">How it shakes; none for not at all.</param>
internal sealed record CameraPlace(Transform Root, Transform Camera, BattleCameraShakeParam? Shake);
