/*
 * Bit flags that select which Euler angles a look rotation may change.
 */
namespace FleetEngine;

[Flags]
public enum Axes
{
    None = 0,
    X = 1,
    Y = 2,
    Z = 4,
    All = X | Y | Z,
}
