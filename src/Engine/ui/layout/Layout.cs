namespace FleetEngine;

/// <summary>Functions to measure and update layouts.</summary>
public static class Layout
{
    /// <summary>Combined size requirements of an object. Missing values are 0.</summary>
    public static LayoutSize Measure(UiRect rect, int axis)
    {
        TryMeasure(rect, axis, out var size);
        return size;
    }

    /// <summary>Combined size requirements of an object. Returns false if no component provides any.</summary>
    internal static bool TryMeasure(UiRect rect, int axis, out LayoutSize combined)
    {
        var (minimum, preferred, flexible) = (new Requirement(), new Requirement(), new Requirement());
        foreach (var element in rect.LayoutElements)
        {
            var size = element.Measure(axis);
            minimum.Add(size.Minimum, element.LayoutPriority);
            preferred.Add(size.Preferred, element.LayoutPriority);
            flexible.Add(size.Flexible, element.LayoutPriority);
        }

        combined = new LayoutSize(minimum.Value, MathF.Max(minimum.Value, preferred.Value), flexible.Value);
        return minimum.HasValue || preferred.HasValue || flexible.HasValue;
    }

    /// <summary>
    /// Updates the layout of an object and its children immediately instead of before the next frame is drawn.
    /// </summary>
    public static void RebuildNow(UiRect rect) => UiSystem.Current.Layout.UpdateLayout(rect);

    /// <summary>Updates the layouts that contain an object, and its own, before the next frame is drawn.</summary>
    public static void MarkForRebuild(UiRect rect) => UiSystem.Current.Layout.Enqueue(rect);

    private struct Requirement()
    {
        private int priority = int.MinValue;

        public float Value;

        public readonly bool HasValue => priority > int.MinValue;

        public void Add(float value, int newPriority)
        {
            if (value >= 0f && newPriority >= priority)
            {
                Value = newPriority > priority ? value : MathF.Max(Value, value);
                priority = newPriority;
            }
        }
    }
}
