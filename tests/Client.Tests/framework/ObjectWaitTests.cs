using Orv;
using Orv.WaitType;

namespace FleetClient.Tests.Framework;

/// <summary>Waiting for a typed result that other code delivers.</summary>
public sealed class ObjectWaitTests : System.IDisposable
{
    private readonly TestFramework framework = new(typeof(ObjectWaitTests));
    private readonly List<string> heard = [];
    private readonly ObjectWait waits;

    public ObjectWaitTests() => waits = framework.Scene.AddComponent<ObjectWait>();

    public void Dispose() => framework.Dispose();

    [Fact]
    public void NotifyCompletesTheWaitForItsType()
    {
        waits.Notify(new Wait_UnitStop { Error = 9 });
        Wait<Wait_UnitStop>("stop").Coroutine();
        Wait<Wait_SceneChangeFinish>("change").Coroutine();
        Assert.Throws<ArgumentException>(() => waits.Wait<Wait_UnitStop>());
        waits.Notify(new Wait_UnitStop { Error = 7 });
        waits.Dispose();

        Assert.Equal(["stop 7", $"change {WaitTypeError.Destroy}"], heard);
    }

    [Fact]
    public void TokenCancelsOnlyItsOwnWaits()
    {
        var token = new OrvCancellationToken();
        Wait<Wait_UnitStop>("first", token).Coroutine();
        waits.Notify(default(Wait_UnitStop));
        Wait<Wait_UnitStop>("second").Coroutine();
        Wait<Wait_SceneChangeFinish>("third", token).Coroutine();
        token.Cancel(true);
        Wait<Wait_SceneChangeFinish>("fourth", token).Coroutine();

        Assert.Equal(["first 0", $"third {WaitTypeError.Cancel}", $"fourth {WaitTypeError.Cancel}"], heard);
    }

    private async OrvTask Wait<T>(string name, OrvCancellationToken? token = null)
        where T : struct, IWaitType => heard.Add($"{name} {(await waits.Wait<T>(token)).Error}");
}
