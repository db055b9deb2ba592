namespace FleetEngine;

/// <summary>How long the parts of one drawn frame took.</summary>
/// <param name="ProcessorMilliseconds">From the frame's start until its picture was handed over.</param>
/// <param name="GraphicsMilliseconds">
/// From there until it was shown; the graphics processor finishes in this time.
/// </param>
public readonly record struct FrameTiming(double ProcessorMilliseconds, double GraphicsMilliseconds);
