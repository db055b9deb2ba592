namespace FleetEngine;

/// <summary>The room that something wants along one axis, in units. A value below zero has no opinion.</summary>
/// <param name="Minimum">It gets at least this.</param>
/// <param name="Preferred">It gets this where there is room.</param>
/// <param name="Flexible">Its share of what is left over, relative to its neighbours'.</param>
public readonly record struct LayoutNeeds(float Minimum, float Preferred, float Flexible)
{
    public static readonly LayoutNeeds None = new(-1f, -1f, -1f);
}

/// <summary>A component that knows how large its object wants to be. Axis 0 is the width, 1 the height.</summary>
public interface ILayoutElement
{
    /// <summary>
    /// Of several opinions on one object, those with the highest priority count; among equal ones, the largest.
    /// </summary>
    int LayoutPriority => 0;

    /// <summary>The width is asked for, and set, before the height, which may depend on it.</summary>
    LayoutNeeds Measure(int axis);
}

/// <summary>A component that sets sizes and places: its own object's or its children's.</summary>
public interface ILayoutController
{
    /// <summary>True when it looks after its children, false when it sets its own object's size.</summary>
    bool ArrangesChildren { get; }

    void Arrange(int axis);
}
