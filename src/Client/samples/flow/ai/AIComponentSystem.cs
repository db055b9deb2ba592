/*
 * Chooses and switches the actions of an AIComponent. AITimer calls Check, which asks the handlers
 * of the component's table rows in turn and passes the first that returns 0 to Begin. Begin
 * cancels the old action and starts the new one without awaiting it, so an action runs on between
 * checks until its token is cancelled.
 */
using Orv.Config;

namespace Orv;

public static class AIComponentSystem
{
    /// <summary>Selects an action. The current one continues if it is selected again or no action is possible.</summary>
    public static void Check(this AIComponent self)
    {
        if (self.Parent is null)
        {
            TimerComponent.Instance!.Remove(ref self.Timer);
            return;
        }

        var handlers = AIDispatcherComponent.Instance!.AIHandlers;
        foreach (var row in AIConfigCategory.Instance!.AIConfigs[self.AIConfigId].Values)
        {
            if (!handlers.TryGetValue(row.Name ?? "", out var handler))
            {
                Log.Error($"not found aihandler: {row.Name}");
            }
            else if (handler.Check(self, row) == 0)
            {
                self.Begin(row, handler);
                return;
            }
        }
    }

    /// <summary>Cancels the current action.</summary>
    public static void Cancel(this AIComponent self)
    {
        // The state is cleared before the callbacks run, so a callback that calls Cancel again
        // finds no token.
        var token = self.CancellationToken;
        (self.Current, self.CancellationToken) = (0, null);
        token?.Cancel(invokeCallbacks: true);
    }

    private static void Begin(this AIComponent self, AIConfig row, AAIHandler handler)
    {
        // An action that has ended by itself stays current, so it starts again only after another
        // row was selected or Cancel was called.
        if (self.Current != row.Id)
        {
            self.Cancel();
            (self.CancellationToken, self.Current) = (new OrvCancellationToken(), row.Id);
            handler.Execute(self, row, self.CancellationToken).Coroutine();
        }
    }
}
