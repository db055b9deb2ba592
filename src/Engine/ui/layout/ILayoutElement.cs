namespace FleetEngine;

/// <summary>Size requirements along one axis, in units. Negative values mean that there is no requirement.</summary>
/// <param name="Minimum">Minimum size, guaranteed by the layout.</param>
/// <param name="Preferred">Preferred size if there is enough space.</param>
/// <param name="Flexible">Share of the remaining space, relative to the other children.</param>
public readonly record struct LayoutSize(float Minimum, float Preferred, float Flexible)
{
    public static readonly LayoutSize None = new(-1f, -1f, -1f);
}

/// <summary>Component that provides size requirements for its object. Axis 0 is the width, 1 the height.</summary>
public interface ILayoutElement
{
    /// <summary>
    /// Decides which component's requirements count if an object has several: the highest priority, or the largest
    /// value at equal priority.
    /// </summary>
    int LayoutPriority => 0;

    /// <summary>
    /// Returns the size requirements along an axis. Called for the width first, which is applied before the height is
    /// measured, because the height may depend on it.
    /// </summary>
    LayoutSize Measure(int axis);
}

/// <summary>Component that sets the size of its own object, or arranges its children.</summary>
public interface ILayoutController
{
    /// <summary>True if it arranges its children, false if it resizes its own object.</summary>
    bool ArrangesChildren { get; }

    void Arrange(int axis);
}
