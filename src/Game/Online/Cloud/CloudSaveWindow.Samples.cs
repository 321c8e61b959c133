namespace Vorniks;

partial class CloudSaveWindow
{
    [Sample("Cloud save: offer", Mode.Login, false), Sample("Cloud save: offer on a server", Mode.Login, true)]
    [Sample("Cloud save: on", Mode.Enabled, false), Sample("Cloud save: on a server", Mode.Enabled, true)]
    static void Opened(Mode mode, bool hasServer)
    {
        A.Player(level: 80).Plays();
        Shared.Set<ICloudSaveProvider>(new SampleCloud(RemoteGame()) { IsOnThisComputer = !hasServer });
        Scene.cloudSaveWindow.ShowWithDelegate(mode, null);
    }

    [Sample("Cloud save: two games", true), Sample("Cloud save: unreadable copy", false)]
    static void Conflict(bool isReadable)
    {
        A.Player(level: 80).Plays();
        Shared.Set<ICloudSaveProvider>(new SampleCloud(isReadable ? RemoteGame() : [1, 2, 3]));
        Scene.cloudSaveWindow.ShowWithDelegate(Mode.Conflict, null);
    }

    static byte[] RemoteGame() => GameStateManager.EncodeData(SavePacking.Pack(new SaveMap
    {
        { "evolutionStage", 12 }, { "bountyLevel", 248 }, { "arenaPoints", 4210 }, { "timeStamp", Clock.Now.AddHours(-30) },
        { "device_name", "Mac (Arm64)" },
    }));

    sealed class SampleCloud(byte[] copy) : ICloudSaveProvider
    {
        public bool IsLoggedIn => true;
        public string? UserId => "sample";
        public string? Code => "WMWMW23456ABCDEFGHJK";
        public bool IsOnThisComputer { get; init; }

        public bool Init() => true;
        public void Login(string? code, Action onLoginComplete, Action onLoginCancelled) { }
        public void Logout() { }
        public void Fetch(Action<bool> onFetchComplete) { }
        public void SaveFile(byte[] data) { }
        public byte[]? GetRemoteSave() => copy;
        public void OverrideRemoteSave(byte[] data) { }
    }
}
