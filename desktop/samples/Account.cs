using Tarnesk;

namespace Desktop;

public static partial class Samples
{
    static ViewContext ChangeNamePopUp() => new ChangeNamePopUp.Context { name = "霧の渡り鳥", costNeed = 300 };
}
