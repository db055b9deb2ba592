/*
 * Checks the collection classes on small inputs, mainly what happens with missing keys, duplicates
 * and emptied entries. Each test builds its own collection; only the list pool is shared, and the
 * test that depends on it empties it first.
 */
using Orv;

namespace FleetClient.Tests.Framework;

public sealed class CollectionTests
{
    [Fact]
    public void MultiMapSortsKeysAndKeepsValueOrder()
    {
        var map = new MultiMap<long, string>();
        foreach (var (key, value) in new[] { (5L, "a"), (2L, "b"), (5L, "c"), (9L, "d") })
        {
            map.Add(key, value);
        }

        var visited = new List<string>();
        map.ForEachFunc((key, list) =>
        {
            visited.Add($"{key}{string.Concat(list)}");
            // Returning false stops the walk after the current key: 2 continues, 5 is still
            // visited, and 9 is not reached.
            return key < 5;
        });

        Assert.Equal(["2b", "5ac"], visited);
        Assert.Equal("a", map.GetOne(5));
        // Missing keys share one list instance, so callers must not add to it.
        Assert.Same(map[77], map[78]);
        Assert.Empty(map.GetAll(77));
        Assert.Null(map.GetOne(77));
        Assert.False(map.Contains(5, "b"));
    }

    [Fact]
    public void MultiMapReturnsAListToThePoolOnce()
    {
        MonoPool.Instance.Dispose();
        var map = new UnOrderMultiMap<int, int> { { 1, 10 } };
        var list = map[1];
        Assert.True(map.Remove(1, 10));
        // The first removal empties key 1 and gives its list back to the pool. Giving it back
        // again here would make keys 2 and 3 share one list.
        Assert.False(map.Remove(1, 10));
        Assert.False(map.Remove(1));
        map.Add(2, 20);
        map.Add(3, 30);

        Assert.Same(list, map[2]);
        Assert.Equal([30], map[3]);
        Assert.Equal([2, 3], map.Keys);
    }

    [Fact]
    public void NestedCollectionsRemoveEmptyKeys()
    {
        var sets = new UnOrderMultiMapSet<string, int> { { "a", 1 }, { "a", 1 }, { "a", 2 }, { "b", 1 } };
        // Count adds up the values, not the keys: "a" holds 1 and 2, "b" holds 1, and the repeated
        // pair counts once.
        Assert.Equal(3, sets.Count);
        Assert.Empty(sets["c"]);
        sets.Remove("b", 1);
        Assert.Equal(["a"], sets.GetDictionary().Keys);

        var maps = new MultiDictionary<string, int, string> { { "a", 1, "x" }, { "a", 2, "y" } };
        Assert.True(maps.ContainValue("a", 1, "y"));
        Assert.False(maps.ContainValue("a", 3, "y"));
        Assert.Throws<ArgumentException>(() => maps.Add("a", 1, "z"));
        Assert.True(maps.Remove("a", 1) && maps.Remove("a", 2));
        Assert.Empty(maps);
    }

    [Fact]
    public void DoubleMapFindsPairsByKeyAndValue()
    {
        var map = new DoubleMap<string, string>();
        map.Add("a", "1");
        map.Add("b", "2");
        map.Add("c", "1");
        map.Add(null, "3");

        // "c" is dropped because its value "1" is taken, and the null key is ignored; neither
        // throws.
        Assert.Equal(["a", "b"], map.Keys);
        // Key and value are looked up independently, so this is true although "a" belongs to "1".
        Assert.True(map.Contains("a", "2"));
        map.RemoveByValue("1");
        Assert.Null(map.GetValueByKey("a"));
        Assert.Equal("b", map.GetKeyByValue("2"));
    }

    [Fact]
    public void QueueDictionaryRejectsDuplicateKeys()
    {
        var queue = new QueueDictionary<string, int>();
        queue.Enqueue("a", 1);
        queue.Enqueue("b", 2);
        Assert.Throws<ArgumentException>(() => queue.Enqueue("a", 3));
        queue.Dequeue();

        Assert.Equal((1, "b", 2), (queue.Count, queue.FirstKey, queue.FirstValue));
    }
}
