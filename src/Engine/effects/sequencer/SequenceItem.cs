using System.Reflection;

namespace FleetEngine;

/// <summary>
/// Base of all that stands on the time ruler of the cut scene editor. Here and below, members that the editor's files
/// store have the small first letters that they have there.
/// </summary>
public abstract class SequenceItem
{
    /// <summary>Called once, when a designer has added the item and it knows what it stands on.</summary>
    protected virtual void OnCreate()
    {
    }

    /// <summary>Makes an item and gives it to its holder.</summary>
    /// <exception cref="InvalidOperationException">The class may not stand there, see <see
    /// cref="AttachableAttribute"/>.</exception>
    internal static T Create<T>(object holder, Action<T> attach)
        where T : SequenceItem, new() => Create(typeof(T), holder, attach);

    /// <inheritdoc cref="Create{T}(object, Action{T})"/>
    internal static T Create<T>(Type kind, object holder, Action<T> attach)
        where T : SequenceItem
    {
        var places = kind.GetCustomAttribute<AttachableAttribute>()?.Types;
        if (places is not null && !Array.Exists(places, place => place.IsInstanceOfType(holder)))
        {
            throw new InvalidOperationException($"A {kind.Name} can't stand on a {holder.GetType().Name}.");
        }

        var item = (T)Activator.CreateInstance(kind)!;
        attach(item);
        item.OnCreate();
        return item;
    }
}
