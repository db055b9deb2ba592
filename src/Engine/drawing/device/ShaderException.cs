/*
 * Carries only a message, so that shader errors can be caught by type.
 */
namespace FleetEngine;

public sealed class ShaderException(string message) : Exception(message);
