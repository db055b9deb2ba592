/*
 * Exchanges two variables through a tuple, which reads both before assigning either.
 */
namespace Orv;

public static class ObjectHelper
{
    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);
}
