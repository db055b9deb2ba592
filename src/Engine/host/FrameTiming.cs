namespace FleetEngine;

/// <summary>Processing times of a drawn frame.</summary>
/// <param name="ProcessorMilliseconds">Time from the start of the frame until its image was passed to the window.</param>
/// <param name="GraphicsMilliseconds">
/// Time until the window had shown the image, which includes waiting for the graphics processor.
/// </param>
public readonly record struct FrameTiming(double ProcessorMilliseconds, double GraphicsMilliseconds);
