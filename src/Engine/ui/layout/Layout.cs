namespace FleetEngine;

/// <summary>Functions to measure and update layouts.</summary>
public static class Layout
{
    /// <summary>Combined size requirements of an object. Missing values are 0.</summary>
    public static LayoutNeeds Measure(UiRect rect, int axis)
    {
        TryMeasure(rect, axis, out var needs);
        return needs;
    }

    /// <summary>Combined size requirements of an object. Returns false if no component provides any.</summary>
    internal static bool TryMeasure(UiRect rect, int axis, out LayoutNeeds together)
    {
        var (minimum, preferred, flexible) = (new Wish(), new Wish(), new Wish());
        foreach (var element in rect.LayoutElements)
        {
            var needs = element.Measure(axis);
            minimum.Hear(needs.Minimum, element.LayoutPriority);
            preferred.Hear(needs.Preferred, element.LayoutPriority);
            flexible.Hear(needs.Flexible, element.LayoutPriority);
        }

        together = new LayoutNeeds(minimum.Value, MathF.Max(minimum.Value, preferred.Value), flexible.Value);
        return minimum.WasHeard || preferred.WasHeard || flexible.WasHeard;
    }

    public static float PreferredWidth(UiRect rect) => Measure(rect, 0).Preferred;

    public static float PreferredHeight(UiRect rect) => Measure(rect, 1).Preferred;

    /// <summary>
    /// Updates the layout of an object and its children immediately instead of before the next frame is drawn.
    /// </summary>
    public static void RebuildNow(UiRect rect) => UiSystem.Current.Layout.Arrange(rect);

    /// <summary>Updates the layouts that contain an object, and its own, before the next frame is drawn.</summary>
    public static void MarkForRebuild(UiRect rect) => UiSystem.Current.Layout.Mark(rect);

    private struct Wish()
    {
        private int priority = int.MinValue;

        public float Value;

        public readonly bool WasHeard => priority > int.MinValue;

        public void Hear(float value, int from)
        {
            if (value >= 0f && from >= priority)
            {
                Value = from > priority ? value : MathF.Max(Value, value);
                priority = from;
            }
        }
    }
}
