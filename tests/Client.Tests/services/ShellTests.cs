/*
 * Checks the text that the logger writes and the reuse and error reports of the object pool, each
 * on its own test host. Both tests switch static flags to reach a certain behaviour and put them
 * back, because the flags outlive the host.
 */
using System.Numerics;

namespace FleetClient.Tests;

public sealed class ShellTests
{
    [Fact]
    public void LoggerWritesItsArgumentsSideBySide()
    {
        using var host = TestHost.Create();
        XmlSetting.Instance.isLog = true;
        Logger.Log(1, "a", true, null, "", new Vector2(1, 2.5f), new List<int> { 1, 2 });
        // No arguments give a hint text, a null gives an empty line, and a format with too few
        // values is written unformatted.
        Logger.Log();
        Logger.Log(null!);
        Logger.LogFormat("{0} of {1}", 1);
        XmlSetting.Instance.isLog = false;
        Logger.LogError("silent");
        Logger.LogErrorUnlimited("always");
        Logger.PrintBytes([1, 2, 255]);
        XmlSetting.Instance.isLog = true;
        Assert.Equal(
            ["1  a  true  null  string=\"\"  (1,2.5)  List:{1 , 2 , }  ", "需要加转换类型，才能打印", "",
                "{0} of {1}", "always", "1,2,255,"],
            host.Lines);
        host.ExpectError("always");
    }

    [Fact]
    public void ObjectPoolReusesTheNewestAndReportsMisuse()
    {
        using var host = TestHost.Create();
        var pool = new ObjectPool<List<int>, int>();
        pool.Init("lists", capacity => new List<int>(capacity), list => list.Clear());
        List<int> a = pool.Get(4), b = pool.Get(4);
        pool.Release(a);
        pool.Release(b);
        // The second release of b is logged and ignored; otherwise b would be handed out twice
        // below.
        pool.Release(b);
        host.ExpectError("already released to pool.");
        // The argument matters only for new lists: asking for 0 still returns b, made with
        // capacity 4.
        Assert.Same(b, pool.Get(0));
        Assert.Same(a, pool.Get(0));
        Assert.Equal((2, 2, 0), (pool.AllNum, pool.ActiveNum, pool.InactiveNum));
        pool.PreCreate(1);
        host.ExpectError("not support");

        Main.m_haveInit = true;
        // With the flag set, Destroy reports the two lists that were not released.
        pool.Destroy();
        Main.m_haveInit = false;
        host.ExpectError("(lists) : 还有没被回收的对象 (2)");
    }
}
