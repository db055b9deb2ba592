using System.Reflection;

namespace FleetEngine;

/// <summary>
/// Base class of all elements in the cut scene editor. Some members here and in derived classes start with a lower-case
/// letter, because the editor's files use these names.
/// </summary>
public abstract class SequenceItem
{
    /// <summary>Called once, after the item was added to its parent.</summary>
    protected virtual void OnCreate()
    {
    }

    /// <summary>Creates an item and adds it to its parent.</summary>
    /// <exception cref="InvalidOperationException">
    /// The class can't be added to this parent, see <see cref="AttachableAttribute"/>.
    /// </exception>
    internal static T Create<T>(object holder, Action<T> attach)
        where T : SequenceItem, new() => Create(typeof(T), holder, attach);

    /// <inheritdoc cref="Create{T}(object, Action{T})"/>
    internal static T Create<T>(Type kind, object holder, Action<T> attach)
        where T : SequenceItem
    {
        var places = kind.GetCustomAttribute<AttachableAttribute>()?.Types;
        if (places is not null && !Array.Exists(places, place => place.IsInstanceOfType(holder)))
        {
            throw new InvalidOperationException($"A {kind.Name} can't be added to a {holder.GetType().Name}.");
        }

        var item = (T)Activator.CreateInstance(kind)!;
        attach(item);
        item.OnCreate();
        return item;
    }
}
