using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>
/// Counts what Lua takes, and refuses scripts what would go beyond the limit. Lua then collects, asks once more, and fails
/// with an error if that didn't help. A single instruction may ask for gigabytes, long before anybody looks at the time.
/// </summary>
internal sealed unsafe class ScriptMemory : IDisposable
{
    /// <summary>After so many bytes somebody looks at the time: long texts make few instructions slow.</summary>
    private const long Glance = 64 * 1024 * 1024;

    private readonly Account* account = (Account*)NativeMemory.AllocZeroed((nuint)sizeof(Account));
    private string? place;

    /// <param name="state">A new one, which goes on using the memory that it has.</param>
    /// <param name="limit">Bytes.</param>
    public ScriptMemory(nint state, long limit)
    {
        nint context;
        account->Grant = (delegate* unmanaged[Cdecl]<nint, nint, nint, nint, nint>)Lua.GetAllocator(state, &context);
        (account->State, account->Context, account->Limit) = (state, context, limit);
        account->Used = Lua.Gc(state, Lua.CountKilobytes) * 1024L;
        Lua.SetAllocator(
            state, (nint)(delegate* unmanaged[Cdecl]<Account*, nint, nint, nint, nint>)&Allocate, (nint)account);
    }

    /// <summary>Why the last request of the scripts was refused; none when it wasn't.</summary>
    public string? Refusal => account->HasRefused
        ? $"{place}: stopped, the scripts took more than {account->Limit / 1024} KB" : null;

    public void Forgive() => account->HasRefused = false;

    /// <summary>Once the state is closed.</summary>
    public void Dispose() => NativeMemory.Free(account);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nint Allocate(Account* account, nint block, nint oldSize, nint newSize)
    {
        // For a new block, the old size says what it is for.
        var growth = newSize - (block == 0 ? 0 : oldSize);
        if (growth > 0 && ScriptTurn.IsScripts)
        {
            account->HasRefused = account->Used + growth > account->Limit;
            account->SinceGlance += growth;
            if (account->HasRefused || account->SinceGlance > Glance)
            {
                account->SinceGlance = 0;
                ScriptMachine.Of(account->State).Budget.AskSoon(canLook: block == 0);
            }

            if (account->HasRefused)
            {
                // While a stack grows it can't be read.
                ScriptMachine.Of(account->State).Memory.place = block == 0 ? LuaDebug.Place(account->State) : null;
                return 0;
            }
        }

        var granted = account->Grant(account->Context, block, oldSize, newSize);
        account->Used += granted != 0 || newSize == 0 ? growth : 0;
        return granted;
    }

    private struct Account
    {
        public nint State;
        public delegate* unmanaged[Cdecl]<nint, nint, nint, nint, nint> Grant;
        public nint Context;
        public long Used;
        public long SinceGlance;
        public long Limit;
        public bool HasRefused;
    }
}
