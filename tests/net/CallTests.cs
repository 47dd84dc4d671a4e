using Server;
using Tarnesk;
using Commands = Tarnesk.Commands;

namespace Tests;

[Collection("game")]
public class CallTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void CallsReachTheServerAndTellAboutThePlayer(bool enciphered)
    {
        using var client = new Client();
        Client.General.EncryptionNetwork = enciphered;
        client.Enter();
        string? name = null;
        RpcService.Instance.Call(Commands.General.AppInit(), body => name = UserService.Instance.status.nickName);
        client.Until(() => name != null);
        Assert.NotEmpty(name!);
        Assert.Equal("", client.Shown);
    }
}
