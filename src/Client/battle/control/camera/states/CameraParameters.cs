using FleetEngine;

namespace FleetClient;

/// <summary>Transforms and settings that all states of the battle camera share.</summary>
/// <param name="Root">Parent of the camera. Shaking it shakes the camera.</param>
/// <param name="Camera">The camera, moved by the states.</param>
/// <param name="Shake">Settings for shaking; null if the camera never shakes.</param>
internal sealed record CameraParameters(Transform Root, Transform Camera, BattleCameraShakeParam? Shake);
