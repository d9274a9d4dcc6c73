namespace System.Runtime.CompilerServices;

// Records need this marker, and the framework that generators must target lacks it.
static class IsExternalInit;
