/*
 * Starts waits without awaiting them and records the name and error code of each when it ends. The
 * order and codes in the results show which call ended which wait. Waits are told apart by their
 * result type.
 */
using Orv;
using Orv.WaitType;

namespace FleetClient.Tests.Framework;

/// <summary>Waiting for a typed result that other code delivers.</summary>
public sealed class ObjectWaitTests : System.IDisposable
{
    private readonly TestFramework framework = new(typeof(ObjectWaitTests));
    private readonly List<string> results = [];
    private readonly ObjectWait objectWait;

    public ObjectWaitTests() => objectWait = framework.Scene.AddComponent<ObjectWait>();

    public void Dispose() => framework.Dispose();

    [Fact]
    public void NotifyCompletesTheWaitForItsType()
    {
        // Nobody waits yet, so this result is dropped; the wait below gets 7, not 9.
        objectWait.Notify(new Wait_UnitStop { Error = 9 });
        Wait<Wait_UnitStop>("stop").Coroutine();
        Wait<Wait_SceneChangeFinish>("change").Coroutine();
        // A second wait for a type that is still awaited is refused.
        Assert.Throws<ArgumentException>(() => objectWait.Wait<Wait_UnitStop>());
        objectWait.Notify(new Wait_UnitStop { Error = 7 });
        objectWait.Dispose();

        Assert.Equal(["stop 7", $"change {WaitTypeError.Destroy}"], results);
    }

    [Fact]
    public void TokenCancelsOnlyItsOwnWaits()
    {
        var token = new OrvCancellationToken();
        Wait<Wait_UnitStop>("first", token).Coroutine();
        // Once "first" has completed, its token must have no hold on the type. Otherwise the
        // cancellation would also end "second", which has no token and stays out of the results.
        objectWait.Notify(default(Wait_UnitStop));
        Wait<Wait_UnitStop>("second").Coroutine();
        Wait<Wait_SceneChangeFinish>("third", token).Coroutine();
        token.Cancel(true);
        // A token that is already cancelled ends the wait immediately.
        Wait<Wait_SceneChangeFinish>("fourth", token).Coroutine();

        Assert.Equal(["first 0", $"third {WaitTypeError.Cancel}", $"fourth {WaitTypeError.Cancel}"], results);
    }

    private async OrvTask Wait<T>(string name, OrvCancellationToken? token = null)
        where T : struct, IWaitType => results.Add($"{name} {(await objectWait.Wait<T>(token)).Error}");
}
