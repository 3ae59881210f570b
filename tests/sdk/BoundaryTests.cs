/*
 * Checks the border between the managed SDK classes and the native library behind them: how
 * entries are bound, how native failures become exceptions, who owns an object, and how callbacks
 * come back. Events are gathered in `Recorded` and compared as a whole, so an extra or missing one
 * fails the test. Where lifetime matters, objects are made in helpers that are not inlined and
 * `Collect` runs afterwards, so no forgotten local keeps them alive. Some tests go below the
 * wrappers and pass raw handles and function pointers.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Vorna.Engine;
using Vorna.Sdk;
using Vorna.StandIn;

namespace Vorna.Tests;

public sealed unsafe class BoundaryTests : SdkTest
{
    /// <summary>
    /// Serves as the address of any export the fake source is asked for. Under cdecl the caller
    /// removes the arguments, so it can be called with parameters it doesn't declare.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Nothing() { }

    [Fact]
    public void A_missing_library_or_entry_fails_with_its_own_message_and_is_looked_for_again()
    {
        bool isThere = false;
        // The source distinguishes two failures: null means that the export doesn't exist, 0 that
        // it was found without an address. They lead to different exceptions below.
        var source = new NativeSource(_ => isThere, (_, export) =>
        {
            Recorded.Add(export);
            return export switch { "Osprell_gone" => null, "Osprell_empty" => 0, _ => (nint)(delegate* unmanaged[Cdecl]<void>)&Nothing };
        });
        var library = new Library("lib", "X", new nint[11], new nint[3]) { Source = source };
        nint slot = 0;

        Assert.Equal("Unable to load DLL 'lib': The specified module could not be found.",
            Assert.Throws<DllNotFoundException>(() => library.Bind(ref slot, "fine")).Message);
        isThere = true;
        Assert.Equal("Unable to find an entry point named 'Osprell_gone' in 'lib'.",
            Assert.Throws<EntryPointNotFoundException>(() => library.Bind(ref slot, "gone")).Message);
        Assert.Equal("Unable to find method for p/invoke: 'empty'",
            Assert.Throws<NotSupportedException>(() => library.Bind(ref slot, "empty")).Message);
        // A failed binding leaves the slot at 0, so a later call searches again instead of using a
        // bad address.
        Assert.Equal(0, slot);
        Assert.Equal(library.Bind(ref slot, "fine"), slot);
        // The three registrations come once, ahead of the first lookup, although `Bind` ran four
        // times. The attempt with the library missing recorded nothing.
        Assert.Equal(
        [
            "SWIGRegisterExceptionCallbacks_X", "SWIGRegisterExceptionArgumentCallbacks_X", "SWIGRegisterStringCallback_X",
            "Osprell_gone", "Osprell_empty", "Osprell_fine",
        ], Recorded);
        Assert.Throws<InvalidOperationException>(() => NativeSource.Choose(source));
    }

    [Fact]
    public void A_real_library_is_found_in_the_given_folder_only()
    {
        var runtime = NativeSource.InFolder(RuntimeEnvironment.GetRuntimeDirectory());
        const string library = "System.IO.Compression.Native";
        Assert.True(runtime.Load(library));
        var crc32 = (delegate* unmanaged[Cdecl]<uint, byte*, int, uint>)runtime.Find(library, "CompressionNative_Crc32")!;
        // 0xCBF43926 is the well-known CRC-32 check value for these nine digits, so a match proves
        // that the right function was called with the right signature.
        fixed (byte* digits = "123456789"u8)
            Assert.Equal(0xCBF43926, crc32(0, digits, 9));
        Assert.Null(runtime.Find(library, "Osprell_Error_getCode"));
        // The same name fails for another folder, which shows that there is no fallback to the
        // system's own search.
        Assert.False(NativeSource.InFolder(Data).Load(library));
    }

    [Fact]
    public void A_failure_belongs_to_its_thread_and_its_library_and_keeps_the_one_before()
    {
        using var error = new Error();
        OsprellPINVOKE.Error_setMessage(Error.getCPtr(error), null);   // bypasses the wrapper, so the failure stays pending
        // A call into a different library must neither raise nor clear the failure that is still
        // pending here.
        new Score().setUserKey("another library");
        // The new thread sees nothing pending while this one still has its failure, so the state
        // is kept per thread.
        var other = new Thread(() => Recorded.Add($"{OsprellPINVOKE.SWIGPendingException.Pending}"));
        other.Start();
        other.Join();
        Assert.Equal(["False"], Recorded);

        // The next wrapped call in the same library reports its own failure, "rhs", and carries
        // the older one about "message" in its text. Throwing clears both, so the call after it
        // succeeds.
        var failure = Assert.Throws<ArgumentNullException>(() => error.CopyData(null));
        Assert.Equal("rhs", failure.ParamName);
        Assert.Matches("Inner Exception: .*'message'", failure.Message);
        error.setMessage("all is well again");
    }

    [Fact]
    public void An_owner_deletes_once_by_its_own_class_and_ends_its_views()
    {
        // Finalises what earlier tests abandoned, so that their late deletions don't disturb the
        // counters read next.
        Collect();
        var (banners, bases) = (Objects.Deleted("IGNBannerInfo"), Objects.Deleted("IGNInfoBase"));
        var banner = new IGNBannerInfo();
        banner.setWeight(3);
        // Disposing a view must not delete the colour inside the banner; it is fetched again two
        // lines further on.
        banner.getTitleColor().Dispose();
        banner.CopyData(new IGNBannerInfo()).Dispose();
        var colour = banner.getTitleColor();
        colour.R = 255;
        // The red value is read through a fresh view, so the write through `colour` has reached
        // the banner itself and not a copy.
        Assert.Equal((255, 3), (banner.getTitleColor().R, banner.getWeight()));

        banner.Dispose();
        banner.Dispose();
        // Two calls of `Dispose` count as one deletion, and it goes to the derived class's
        // counter, not the base's.
        Assert.Equal((banners + 1, bases), (Objects.Deleted("IGNBannerInfo"), Objects.Deleted("IGNInfoBase")));
        Assert.Throws<ArgumentNullException>(() => banner.setTitle("gone"));
        Assert.Throws<ArgumentException>(() => new IGNBannerInfo().setTitleColor(colour));
        ExpectStaleUses();
        Assert.Throws<MethodAccessException>(new GraphProvider().Dispose);
    }

    [Fact]
    public void A_view_keeps_its_owner_alive_and_changes_it_in_place()
    {
        // The helper drops the sole reference to the new object and returns what the setter gave
        // back. If it were inlined, the owner could survive in the caller's frame and the
        // collection would prove nothing.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static OsprellConfiguration OnlyTheLastLink() => new OsprellConfiguration("HVQZ").setUILanguage(OsprellLanguage.OsprellThai);

        var configuration = OnlyTheLastLink();
        Collect();
        configuration.networkConfiguration().setTimeout(7).setMaximumOperationNumber(65535);
        var network = configuration.getNetworkConfiguration();
        Assert.Equal("th", configuration.getUILanguageByCode());
        Assert.Equal(7, network.getTimeOut());
        Assert.Equal(65535, network.getMaximumOperationNumber());
        Assert.True(configuration.OpNotEqual(new OsprellConfiguration("HVQZ")));
        Assert.True(configuration.Equals(new OsprellConfiguration("other").CopyData(configuration)));
    }

    [Fact]
    public void Callbacks_run_once_and_what_they_throw_stays_on_this_side()
    {
        Start();
        // Makes the library answer a refresh twice; the single log entry expected below shows that
        // the second answer is ignored.
        StandIn.Troubles.Set("refresh=twice");
        Assert.Equal(-61958, Refresh());

        void Hear(LogEntry entry) => Recorded.Add($"{entry.Kind} {entry.Text}");
        Log.Written += Hear;
        Error? borrowed = null;
        Auth.refresh((_, error) =>
        {
            // The error is lent for the duration of the callback. Keeping it is deliberate:
            // afterwards its message reads as null.
            borrowed = error;
            // The exception text carries the code and the thread out of the callback, since the
            // throw ends up as a log entry instead of passing into native code.
            throw new InvalidOperationException($"{error!.getCode()} main={MainThread.IsCurrent}");
        }, dispatchCallbackOnMainThread: false);
        Loop.Advance(2);
        Log.Written -= Hear;
        Assert.Equal(["Message -61958 main=False"], Recorded);
        Assert.Null(borrowed!.getMessage());
        ExpectStaleUses();
    }

    [Fact]
    public void An_answer_on_a_thread_made_by_c_reaches_the_main_thread_as_a_copy()
    {
        // On other systems the test ends here and passes without checking anything.
        if (!OperatingSystem.IsLinux()) return;
        nint process = NativeLibrary.GetMainProgramHandle();
        var create = (delegate* unmanaged[Cdecl]<nint*, nint, delegate* unmanaged[Cdecl]<nint, nint>, nint, int>)
            NativeLibrary.GetExport(process, "pthread_create");
        var join = (delegate* unmanaged[Cdecl]<nint, nint, int>)NativeLibrary.GetExport(process, "pthread_join");

        AuthManager.AuthManagerCallbackDelegate callback = (_, error) => Recorded.Add($"{error!.getMessage()} main={MainThread.IsCurrent}");
        nint thread;
        // The registered key travels as the thread's argument and comes back as the context by
        // which the callback is found.
        Assert.Equal(0, create(&thread, 0, &AnswerWithError, AuthManager.Callbacks.Register(callback, ThreadDispatcherHelper.Dispatcher)));
        // After the join the error made on that thread has been disposed, so the text seen while
        // the loop advances must come from a copy.
        Assert.Equal(0, join(thread, 0));
        Loop.Advance(2);
        Assert.Equal([FiveLanguages + " main=True"], Recorded);

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        static nint AnswerWithError(nint context)
        {
            using var error = new Error(-1, FiveLanguages);
            delegate* unmanaged[Cdecl]<int, nint, nint, void> receiver = &AuthManager.WrapperAuthManagerCallback;
            receiver(0, Error.getCPtr(error).Handle, context);
            return 0;
        }
    }

    [Fact]
    public void A_finaliser_whose_entry_is_missing_logs_that_and_the_process_lives()
    {
        [MethodImpl(MethodImplOptions.NoInlining)]
        static void Abandon() => _ = new UndeletableError();

        void Hear(LogEntry entry) => Recorded.Add(entry.Text);
        // Announces the log entry that this test provokes on purpose.
        LogWatch.Expect("delete_Error");
        Log.Written += Hear;
        Abandon();
        Collect();
        Log.Written -= Hear;
        Assert.Contains("delete_Error", Assert.Single(Recorded));
    }

    [Fact]
    public void Keys_wrap_round_and_are_read_from_the_low_half_of_the_context()
    {
        // Starting at the highest key makes the very next registration wrap to the lowest one.
        var registry = new CallbackRegistry(int.MaxValue);
        Action first = () => { }, second = () => { };
        Assert.Equal(int.MaxValue, registry.Register(first, null));
        Assert.Equal(int.MinValue, registry.Register(second, null));
        // On 64 bits this context is the positive number 2147483648, whose low half equals
        // `int.MinValue`. The sign-extended form below means the same key, and finds nothing
        // because `Take` has already removed it.
        Assert.Same(second, registry.Take(unchecked((nint)0x80000000), out _));
        Assert.Null(registry.Take(int.MinValue, out _));
    }

    [Fact]
    public void A_derived_provider_is_asked_by_the_library_for_as_long_as_that_likes()
    {
        // Hands out the bare handle, so the test holds no reference to the managed provider when
        // `Collect` runs. The library must still reach its override afterwards.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static nint Forgotten(bool fails) => GraphProvider.getCPtr(new OwnProvider(fails)).Handle;

        nint sound = Forgotten(false), failing = Forgotten(true);
        Collect();
        Assert.Equal(AuthProvider.AuthProviderKovet, new GraphProvider(sound, false).providerId());
        // An exception in the override doesn't pass through the library; the caller gets
        // `AuthProviderNone` instead.
        Assert.Equal(AuthProvider.AuthProviderNone, new GraphProvider(failing, false).providerId());
    }

    /// <summary>
    /// The handle 1 belongs to no real object, so `Delete` has to throw before the library is
    /// reached. An exception that escaped a finaliser would end the process.
    /// </summary>
    private sealed class UndeletableError() : Error(1, true)
    {
        private protected override void Delete() => throw new EntryPointNotFoundException("delete_Error");
    }

    private sealed class OwnProvider(bool fails) : GraphProvider
    {
        public override AuthProvider providerId() => fails ? throw new InvalidOperationException() : AuthProvider.AuthProviderKovet;
    }
}
