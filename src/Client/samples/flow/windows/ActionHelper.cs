/*
 * Wraps parameterless actions in lambdas that drop the widget's new value; Button and the float
 * overload of Slider subscribe the given delegate directly.
 */
using FleetEngine;

namespace Orv;

/// <summary>Subscribes actions without parameters to events of UI widgets.</summary>
public static class ActionHelper
{
    public static void Add(this Button button, Action action) => button.Clicked += action;

    /// <summary>
    /// The lambda isn't returned, so the caller has no delegate to unsubscribe later.
    /// </summary>
    public static void Add(this Toggle toggle, Action action) => toggle.ValueChanged += _ => action();

    public static void Add(this Dropdown dropdown, Action action) => dropdown.ValueChanged += _ => action();

    public static void Add(this Slider slider, Action action) => slider.ValueChanged += _ => action();

    public static void Add(this Slider slider, Action<float> action) => slider.ValueChanged += action;
}
