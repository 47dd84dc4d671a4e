namespace Tarnesk;

/// <summary>Who is logged in.</summary>
public class UserService : SingletonComponent<UserService>
{
    public string userId { get; private set; }
}
